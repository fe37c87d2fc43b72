/** A set for a few members, in no order. It keeps its memory, while a `Set` allocates a new table every few changes. */
export class SmallSet<T> {
  private readonly members: T[] = [];

  get size(): number {
    return this.members.length;
  }

  /** Returns a member by its place, for loops. Any change may move members to other places. */
  get(place: number): T {
    return this.members[place]!;
  }

  has(member: T): boolean {
    return this.members.includes(member);
  }

  add(member: T): void {
    if (!this.has(member)) this.members.push(member);
  }

  delete(member: T): void {
    const place = this.members.indexOf(member);
    const last = this.members.length - 1;
    if (place === -1) return;
    this.members[place] = this.members[last]!;
    this.members.pop();
  }

  clear(): void {
    while (this.members.length > 0) this.members.pop();
  }

  /** Returns a copy of the members, so that a loop over it may remove some. */
  toArray(): T[] {
    return [...this.members];
  }
}
