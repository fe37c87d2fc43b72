import { BaseSequencer, type TestSpecification } from "vitest/node";

const isLong = ({ moduleId }: TestSpecification) =>
  /\/tools\/(pilot|robot)\/|\/hangar\w*\.test/.test(moduleId);

/**
 * Runs the longest test files first: robots play the whole game, and the hangar has many views. Started last, they
 * would leave all processors but one idle.
 */
export class LongFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}
