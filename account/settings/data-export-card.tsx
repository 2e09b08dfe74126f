/*
 * Lists the kinds of data that a user can export, each with a button that builds the file and
 * passes it on as a download. The rows share one mutation, which gets the kind as its variable, so
 * only one export runs at a time from this card. Reading and formatting happen in `exportedFile`,
 * and an empty result ends in a notice instead of a file.
 */
import { useMutation } from "@tanstack/react-query";
import { BookOpen, Download, LineChart, type LucideIcon, ShieldCheck, UserRound } from "lucide-react";
import { downloadGeneratedFile } from "~/core/download-generated-file";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { SettingRow, SettingsSection } from "~/ui/settings-section";
import { SubmitButton } from "~/ui/submit-button";
import { type ExportKind, exportedFile } from "./data-export";

/**
 * The kind is both the argument for `exportedFile` and the React key, so it must be unique. The
 * format is a mere label: it has to be kept in step by hand with what `exportedFile` writes, CSV
 * for trades and journal and JSON for the account.
 */
const kinds: [kind: ExportKind, icon: LucideIcon, name: string, format: string, description: string][] = [
  ["trades", LineChart, "Trade History", "CSV", "Export all your tracked signals and trades"],
  ["journal", BookOpen, "Trade Journal", "CSV", "Export your personal trade journal entries"],
  ["account", UserRound, "Account Data", "JSON", "Export your profile and settings"],
];

/**
 * Resolves with or without a file, so having nothing to export doesn't count as a failure. Errors
 * from reading or formatting are not caught here and reach the mutation.
 */
async function exportData(userId: string, kind: ExportKind): Promise<void> {
  const file = await exportedFile(kind, userId);
  if (!file) return say("info", "No data to export");
  downloadGeneratedFile(file.text, file.name, file.type);
  // Comes last, so that an error thrown while the file is built or handed over doesn't follow a
  // message of success.
  say("success", "Data exported successfully");
}

export function DataExportCard({ userId }: { userId: string }) {
  const t = useSafeTranslations("settings");
  // `variables` keeps the kind of the latest call even after it has settled, which is why the row
  // tests `isPending` as well. While the journal is exported, its row alone says "Exporting...",
  // and the buttons of all three are disabled.
  const download = useMutation({
    mutationFn: (kind: ExportKind) => exportData(userId, kind),
    meta: { changes: [], failed: "Failed to export data", reason: "unsaid" },
  });
  return (
    <Card>
      <SettingsSection
        title={t("appearance.title", { defaultValue: "Data Export" })}
        text="Download a copy of your data including your profile, trading journal, and trade history."
      >
        <ul className="mt-2 divide-y">
          {kinds.map(([kind, icon, name, format, description]) => (
            <SettingRow
              key={kind}
              icon={icon}
              title={name}
              text={description}
              badge={<Badge variant="muted">{format}</Badge>}
            >
              <SubmitButton
                type="button"
                variant="outline"
                icon={Download}
                aria-label={`Export ${name}`}
                className="shrink-0"
                isBusy={download.isPending && download.variables === kind}
                busyLabel="Exporting..."
                disabled={download.isPending}
                onClick={() => download.mutate(kind)}
              >
                Export
              </SubmitButton>
            </SettingRow>
          ))}
        </ul>
        <div className="mt-3 flex gap-3 rounded-sm bg-secondary/50 p-3 text-xs">
          <ShieldCheck aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          <div>
            <p className="font-semibold text-foreground">Your data, your control</p>
            <p className="mt-0.5 text-muted-foreground">
              All exports are processed securely and contain only your personal data.
            </p>
          </div>
        </div>
      </SettingsSection>
    </Card>
  );
}
