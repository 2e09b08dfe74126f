import { Download } from "lucide-react";
import { downloadCsv } from "~/core/download-csv";
import { Button } from "~/ui/button";

interface ExportButtonProps {
  /** Without its ending. */
  file: string;
  /** The lines of the listed rows, the heads first. */
  lines: string[][];
}

/** Writes what a page lists into a CSV file. */
export const ExportButton = ({ file, lines }: ExportButtonProps) => (
  <Button variant="outline" disabled={lines.length < 2} onClick={() => downloadCsv(`${file}.csv`, lines)}>
    <Download aria-hidden />
    <span className="max-sm:sr-only">Export</span>
  </Button>
);
