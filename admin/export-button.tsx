import { useMutation } from "@tanstack/react-query";
import { Download } from "lucide-react";
import { downloadCsv } from "~/core/download-csv";
import { currentTime } from "~/ui/clock";
import { dateText } from "~/ui/format/dates";
import { HeaderButton } from "./header-button";

interface ExportButtonProps {
  /** The file's name without its ending. */
  file: string;
  /**
   * The lines of the listed rows, the heads first. Where the page doesn't hold all rows, a function reads them once the
   * button is pressed.
   */
  lines: string[][] | (() => Promise<string[][]>) | undefined;
  label?: string;
  /** The file's name ends with the day. */
  isDated?: boolean;
  /** Heads of the columns whose values are always put in quotes. */
  quoted?: string[];
  /** What the user is told once the file is there. */
  done?: string;
}

/** Writes what a page lists into a CSV file. */
export const ExportButton = ({ file, lines, label = "Export", isDated, quoted, done }: ExportButtonProps) => {
  const { isPending, mutate } = useMutation({
    mutationFn: async () => {
      const all = typeof lines === "function" ? await lines() : (lines ?? []);
      const day = isDated ? `-${dateText(currentTime(), "yyyy-MM-dd")}` : "";
      downloadCsv(`${file}${day}.csv`, all, quoted);
    },
    meta: { changes: [], done, failed: "Failed to export" },
  });
  return (
    <HeaderButton
      icon={Download}
      variant="outline"
      disabled={isPending || !lines || (typeof lines !== "function" && lines.length < 2)}
      onClick={() => mutate()}
    >
      {label}
    </HeaderButton>
  );
};
