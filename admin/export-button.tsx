import { Download } from "lucide-react";
import { downloadCsv } from "~/core/download-csv";
import { say } from "~/core/say";
import { dateText } from "~/ui/format/dates";
import { HeaderButton } from "./header-button";

interface ExportButtonProps {
  /** Without its ending. */
  file: string;
  /** The lines of the listed rows, the heads first. Where they are many, they are made when they are asked for. */
  lines: string[][] | (() => string[][]) | undefined;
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
    const all = typeof lines === "function" ? lines() : (lines ?? []);
    const day = isDated ? `-${dateText(Date.now(), "yyyy-MM-dd")}` : "";
    downloadCsv(`${file}${day}.csv`, all, quoted);
    if (done) say("success", done);
  };
  return (
    <HeaderButton
      icon={Download}
      variant="outline"
      disabled={!lines || (typeof lines !== "function" && lines.length < 2)}
      onClick={save}
    >
      {label}
    </HeaderButton>
  );
};
