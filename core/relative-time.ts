const minute = 60_000;

const units = [
  { size: 60 * 24 * 30, name: "mo" },
  { size: 60 * 24, name: "d" },
  { size: 60, name: "h" },
  { size: 1, name: "m" },
];

/** The age of something in its largest whole unit: "5m ago", "2mo ago". */
export function formatRelativeTime(time: string | Date, now = Date.now()): string {
  const minutes = Math.floor((now - new Date(time).getTime()) / minute);
  const unit = units.find(({ size }) => minutes >= size);
  return unit ? `${Math.floor(minutes / unit.size)}${unit.name} ago` : "just now";
}
