/** Stands above the first message of a day. */
export const DaySeparator = ({ day }: { day: string }) => (
  <p className="pt-4 pb-1 text-center">
    <span className="rounded-full bg-secondary px-2.5 py-1 text-10 font-medium text-muted-foreground">{day}</span>
  </p>
);
