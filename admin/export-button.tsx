import { Download } from "lucide-react";
import { downloadCsv } from "~/core/download-csv";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { dateText } from "~/ui/format/dates";

interface ExportButtonProps {
  /** Without its ending. */
  file: string;
  /** The lines of the listed rows, the heads first. */
  lines: string[][];
  label?: string;
  /** The file's name ends with the day: the reader's own, or that of UTC. */
  isDated?: boolean | "utc";
  /** Heads of the columns whose values stand in quotes whatever they are. */
  quoted?: string[];
  /** Said when the file is there. */
  done?: string;
}

/** Writes what a page lists into a CSV file. */
export const ExportButton = ({ file, lines, label = "Export", isDated, quoted, done }: ExportButtonProps) => {
  const save = () => {
    const now = new Date();
    const day = isDated === "utc" ? now.toISOString().slice(0, 10) : dateText(now, "yyyy-MM-dd");
    downloadCsv(`${file}${isDated ? `-${day}` : ""}.csv`, lines, quoted);
    if (done) say("success", done);
  };
  return (
    <Button variant="outline" disabled={lines.length < 2} onClick={save}>
      <Download aria-hidden />
      <span className="max-sm:sr-only">{label}</span>
    </Button>
  );
};
