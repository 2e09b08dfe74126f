/** A price on its way from the stop past its targets: what every signal is about. */
export const PriceTrack = () => (
  <svg
    viewBox="0 0 600 200"
    preserveAspectRatio="none"
    aria-hidden
    className="size-full fill-none [mask-image:linear-gradient(black_40%,transparent)]"
  >
    <g className="stroke-border" strokeDasharray="4 6">
      <path vectorEffect="non-scaling-stroke" d="M0 30H600" />
      <path vectorEffect="non-scaling-stroke" d="M0 80H600" />
      <path vectorEffect="non-scaling-stroke" d="M0 185H600" />
    </g>
    <path
      className="fill-primary/10"
      d="M0 160l24-9 20 13 28-20 22 7 30-18 24 15 26-4 24-23 28 10 26-17 24 12 30-25 22 6 28-19 26 15 24-8 30-22 26 11 24-17 28 5 26-21 30 9 30-17V200H0z"
    />
    <path
      vectorEffect="non-scaling-stroke"
      className="stroke-primary/70 stroke-2"
      strokeLinejoin="round"
      d="M0 160l24-9 20 13 28-20 22 7 30-18 24 15 26-4 24-23 28 10 26-17 24 12 30-25 22 6 28-19 26 15 24-8 30-22 26 11 24-17 28 5 26-21 30 9 30-17"
    />
  </svg>
);
