import { Wordmark } from "~/ui/wordmark";

/** Tells somebody who follows a link from elsewhere where they are. */
export const BrandLine = () => (
  <div className="flex items-center gap-2">
    <img src="/vornacle-mark.png" alt="Vornacle" className="size-6" />
    <Wordmark aria-hidden className="text-sm" />
  </div>
);
