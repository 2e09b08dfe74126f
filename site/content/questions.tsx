import type { Question } from "~/core/structured-data";
import { cn } from "~/ui/cn";

/** Questions whose answers unfold, without a script too. */
export const FoldedQuestions = ({ questions }: { questions: Question[] }) => (
  <div className="divide-y rounded-lg border bg-card text-sm leading-relaxed text-muted-foreground">
    {questions.map(([question, answer]) => (
      <details key={question} className="group">
        <summary className="flex min-h-12 cursor-pointer list-none items-center justify-between gap-3 rounded-lg px-4 py-3 font-medium text-foreground outline-hidden focus-visible:ring-2 focus-visible:ring-ring [&::-webkit-details-marker]:hidden">
          {question}
          <span aria-hidden className="text-lg text-muted-foreground transition-transform group-open:rotate-45">
            +
          </span>
        </summary>
        <p className="px-4 pb-4">{answer}</p>
      </details>
    ))}
  </div>
);

/** Questions with their answers below them. */
export const AnsweredQuestions = ({ questions, className }: { questions: Question[]; className?: string }) => (
  <dl className={cn("grid gap-x-12 gap-y-6 text-sm leading-relaxed text-muted-foreground", className)}>
    {questions.map(([question, answer]) => (
      <div key={question}>
        <dt className="font-semibold text-foreground">{question}</dt>
        <dd className="mt-1 max-w-2xl text-pretty">{answer}</dd>
      </div>
    ))}
  </dl>
);
