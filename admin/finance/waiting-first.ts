import { newestFirst } from "~/core/query/use-pages";

/** Lists payments that staff have to decide before all others, or they would be pages behind newer ones. */
export const waitingFirst = <Row>(find: Parameters<typeof newestFirst<Row>>[0]) =>
  newestFirst(() => find().order("is_waiting", { ascending: false }));
