/** A set of few members, in no order. It keeps its memory, where a `Set` makes itself a new table every few changes. */
export class SmallSet<T> {
  private readonly members: T[] = [];

  get size(): number {
    return this.members.length;
  }

  /** For those who walk through it; a change moves members to other places. */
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

  /** A copy: members may be removed while somebody walks through it. */
  toArray(): T[] {
    return [...this.members];
  }
}
