import { isWeekend } from "./market-clock";

// The page was built on some other day, and the notice of the weekend would push its clocks down.
if (isWeekend(new Date())) document.documentElement.dataset.weekend = "";
