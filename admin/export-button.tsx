import { Download } from "lucide-react";
import { downloadCsv } from "~/core/download-csv";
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
}

/** Writes what a page lists into a CSV file. */
export const ExportButton = ({ file, lines, label = "Export", isDated }: ExportButtonProps) => {
  const save = () => downloadCsv(`${file}${isDated ? dateText(new Date(), "-yyyy-MM-dd") : ""}.csv`, lines);
  return (
    <Button variant="outline" disabled={lines.length < 2} onClick={save}>
      <Download aria-hidden />
      <span className="max-sm:sr-only">{label}</span>
    </Button>
  );
};
