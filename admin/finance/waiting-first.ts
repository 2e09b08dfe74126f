import { newestFirst } from "~/core/query/use-pages";

/** Payments that staff have to decide stand before all others, and not pages behind those that came since. */
export const waitingFirst = <Row>(find: Parameters<typeof newestFirst<Row>>[0]) =>
  newestFirst(() => find().order("is_waiting", { ascending: false }));
