import type { Database } from "../server/database";
import { isInQueue, workThrough } from "../server/work-through";

/** Talks with an answer that nobody has seen within two minutes. */
const unseen = `
  select distinct transfer_id as key from live_chat_messages
  where sender_type = 'admin' and reached_at is null and created_at < now() - interval '2 minutes'
    and ${isInQueue("support answers", "transfer_id::text")}`;

/** Mails answers of staff to people who have left the page. */
export const sendAnswers = (db: Database): Promise<boolean> =>
  workThrough<{ key: string }>(db, "support answers", unseen, ({ key }) =>
    db.service((sql) => sql("select send_answers(($1::text)::uuid)", [key])),
  );
