import { isWeekend } from "./market-clock";

// Runs in the page's head, since the page was built on another day: a notice of the weekend that came later would push
// the clocks down.
if (isWeekend(new Date())) document.documentElement.dataset.weekend = "";
