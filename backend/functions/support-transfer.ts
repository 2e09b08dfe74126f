import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";
import type { Tokens } from "../server/tokens";
import { refuseTooMany } from "../server/too-many";
import { isMarked } from "./answer-marks";

const handOver = z.object({
  chatHistory: z.array(
    z.object({
      role: z.enum(["user", "assistant", "admin", "system"]),
      content: z.string(),
      timestamp: z.iso.datetime({ offset: true }),
      mark: z.string().optional(), // earlier pages send none
    }),
  ),
});

type Talk = z.infer<typeof handOver>["chatHistory"];

/**
 * Marks the answers that the assistant has really given. All other lines are what the page says, and may be made up.
 */
const confirmed = (tokens: Tokens, userId: string, talk: Talk) =>
  talk.map(({ mark, ...line }, at) => {
    const before = talk[at - 1];
    const isAnswer = mark && line.role === "assistant" && before?.role === "user";
    const answered = isAnswer && isMarked(tokens, mark, { userId, question: before.content, answer: line.content });
    return answered ? { ...line, is_confirmed: true } : line;
  });

/**
 * Hands a conversation with the assistant over to staff. Name and address of the user come from the account, not from
 * the page.
 */
export const supportTransfer: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { chatHistory } = await jsonBody(request, handOver);
  await refuseTooMany(backend, user.id, "support_transfer_requests");
  const [transfer] = await backend.db.as(user, (sql) =>
    sql(
      `insert into support_transfer_requests (user_id, user_name, user_email, chat_history)
       select u.id, nullif(p.full_name, ''), u.email, ($1::text)::jsonb
       from auth.users u left join profiles p on p.user_id = u.id where u.id = auth.uid() returning id`,
      [JSON.stringify(confirmed(backend.tokens, user.id, chatHistory))],
    ),
  );
  return json({ transferId: transfer?.id });
};
