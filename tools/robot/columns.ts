/** A column of a table: one figure over several runs. */
export interface Column<Report> {
  readonly title: string;
  tell(reports: readonly Report[]): string;
}

const WIDTH = 8;

const averageOf = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

export const average = <Report>(
  title: string,
  value: (report: Report) => number,
  decimals = 1,
): Column<Report> => ({
  title,
  tell: (reports) => averageOf(reports.map(value)).toFixed(decimals),
});

/** In which share of the runs something was true. */
export const share = <Report>(title: string, isSo: (report: Report) => boolean): Column<Report> => ({
  title,
  tell: (reports) => `${Math.round(averageOf(reports.map((report) => Number(isSo(report)))) * 100)}%`,
});

/** The worst value of all runs, for things that must be right in every run. */
export const extreme = <Report>(
  title: string,
  pick: typeof Math.max,
  value: (report: Report) => number,
): Column<Report> => ({
  title,
  tell: (reports) => pick(...reports.map(value)).toFixed(1),
});

export const tellHeadings = <Report>(columns: readonly Column<Report>[]): string =>
  columns.map(({ title }) => title.padStart(WIDTH)).join("");

export const tellReports = <Report>(columns: readonly Column<Report>[], reports: readonly Report[]): string =>
  columns.map(({ tell }) => tell(reports).padStart(WIDTH)).join("");
