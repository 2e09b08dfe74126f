import { say } from "~/core/say";

/** For an editor that closes with a text in it: one wrong press must not cost an hour's work. */
export const offerBack = (onBack: () => void): void =>
  say("info", "What you typed wasn't saved.", { duration: 10_000, action: { label: "Open again", onClick: onBack } });
