/**
 * Makes the first call at once. Of those that follow within the pause, only the last one is made, at its end. `end`
 * makes a call that still waits right away.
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
