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
  /** The file's name ends with the day. */
  isDated?: boolean;
  /** Heads of the columns whose values stand in quotes whatever they are. */
  quoted?: string[];
  /** Said when the file is there. */
  done?: string;
}

/** Writes what a page lists into a CSV file. */
export const ExportButton = ({ file, lines, label = "Export", isDated, quoted, done }: ExportButtonProps) => {
  const save = () => {
    downloadCsv(`${file}${isDated ? dateText(new Date(), "-yyyy-MM-dd") : ""}.csv`, lines, quoted);
    if (done) say("success", done);
  };
  return (
    <Button variant="outline" disabled={lines.length < 2} onClick={save}>
      <Download aria-hidden />
      <span className="max-sm:sr-only">{label}</span>
    </Button>
  );
};
