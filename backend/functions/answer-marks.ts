import { digestOf } from "../server/secrets";
import { BadToken, type Tokens } from "../server/tokens";

interface Answered {
  userId: string;
  question: string;
  answer: string;
}

const wordsOf = ({ userId, question, answer }: Answered) => digestOf(JSON.stringify([userId, question, answer]));

/**
 * A signature that goes out with an answer of the assistant. Pages send it back with the conversation, where it proves
 * that the answer wasn't made up.
 */
export const markOf = (tokens: Tokens, answered: Answered): string =>
  tokens.sign({ answered: wordsOf(answered), exp: Math.floor(Date.now() / 1000) + 86_400 });

/** Whether the assistant has lately given this answer to this user's question. */
export function isMarked(tokens: Tokens, mark: string, answered: Answered): boolean {
  try {
    return tokens.read(mark).answered === wordsOf(answered);
  } catch (error) {
    if (error instanceof BadToken) return false;
    throw error;
  }
}
