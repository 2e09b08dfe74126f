export const withStatus = <Row extends { status: string | null }>(rows: readonly Row[], status: string): Row[] =>
  rows.filter((row) => row.status === status);
