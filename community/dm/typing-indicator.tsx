const delays = ["0ms", "150ms", "300ms"];

/** Says that somebody is writing, with three dots that bounce in turn. */
export const TypingIndicator = ({ name }: { name?: string }) => (
  <p role="status" className="flex items-center gap-2 text-xs text-muted-foreground">
    <span aria-hidden className="flex gap-0.5">
      {delays.map((animationDelay) => (
        <span
          key={animationDelay}
          style={{ animationDelay }}
          className="size-1.5 animate-bounce rounded-full bg-muted-foreground motion-reduce:animate-none"
        />
      ))}
    </span>
    {name ? `${name} is typing…` : "typing…"}
  </p>
);
