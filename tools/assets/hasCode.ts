/** True if the system gave this reason for the error, such as "ENOENT". */
export const hasCode = (error: unknown, code: string) =>
  error instanceof Error && "code" in error && error.code === code;
