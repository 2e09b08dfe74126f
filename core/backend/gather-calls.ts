/**
 * Makes the first call at once; those that come within the pause after it are gathered into one at its end. `end` makes a
 * call that is still due right away.
 */
export function gatherCalls(pause = 1000) {
  let due: (() => void) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const next = () => {
    const call = due;
    due = undefined;
    timer = call && setTimeout(next, pause);
    call?.();
  };
  return {
    call(what: () => void) {
      due = what;
      if (!timer) next();
    },
    end() {
      clearTimeout(timer);
      next();
      clearTimeout(timer);
      timer = undefined;
    },
  };
}
