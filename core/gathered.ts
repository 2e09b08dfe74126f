/**
 * For work that many events ask for at once: the first call does it, and those of the next moment together do it once
 * more.
 */
export function gathered(work: () => void, moment: number): () => void {
  let isWaiting = false;
  let isDue = false;
  return function ask() {
    if (isWaiting) {
      isDue = true;
      return;
    }
    work();
    isWaiting = true;
    setTimeout(() => {
      isWaiting = false;
      if (!isDue) return;
      isDue = false;
      ask();
    }, moment);
  };
}
