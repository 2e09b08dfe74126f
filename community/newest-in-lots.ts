import { inLots } from "~/core/backend/rows";

type Read<Row> = Parameters<typeof inLots<Row>>[1];

/** The newest rows that belong to any of many identifiers, newest first. `read` gives the newest of each lot. */
export async function newestInLots<Row extends { created_at: string }>(
  ids: string[],
  most: number,
  read: Read<Row>,
): Promise<Row[]> {
  const rows = await inLots(ids, read);
  return rows.sort((one, other) => Date.parse(other.created_at) - Date.parse(one.created_at)).slice(0, most);
}
