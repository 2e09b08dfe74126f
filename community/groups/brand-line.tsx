import { Wordmark } from "~/ui/wordmark";

/** Tells somebody who follows a link from elsewhere where they are. */
export const BrandLine = ({ markSize = 24 }) => (
  <div className="flex items-center gap-2 max-sm:justify-center">
    <img src="/vornacle-mark.png" alt="Vornacle" width={markSize} height={markSize} />
    <Wordmark aria-hidden className="text-sm" />
  </div>
);
