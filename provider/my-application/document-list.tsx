/*
 * Lists the attached documents with a link to open each and, while the application is open for
 * changes, a button to remove it. Pressing that button only remembers the URL, which brings up a
 * confirmation; confirming starts the mutation, and its success clears the URL and so closes the
 * dialog. The list itself comes from the props, so the row disappears when the caller passes fresh
 * URLs.
 */
import { useMutation } from "@tanstack/react-query";
import { ExternalLink, FileText } from "lucide-react";
import { useState } from "react";
import { fileAddress } from "~/core/backend/file-address";
import { LateConfirm } from "~/core/late-confirm";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { documentWrites, removeApplicationDocument } from "./own-application";

interface DocumentListProps {
  applicationId: string;
  urls: string[];
  /** Whether documents can still be removed. */
  isOpen: boolean;
}

export function DocumentList({ applicationId, urls, isOpen }: DocumentListProps) {
  // The URL waiting for confirmation, or null when no dialog is shown. One value serves all rows,
  // so there is a single dialog.
  const [chosen, setChosen] = useState<string | null>(null);
  const close = () => setChosen(null);
  // Runs parallel to urls, so both are read with the same index. A URL without a usable address
  // keeps its row and its number but gets no link.
  const addresses = urls.map((url) => fileAddress("provider-documents", url));
  // Closes the dialog on success only, so after a failure it stays up and the removal can be tried
  // again. The scope is the one uploads use, which makes the two wait for each other.
  const remove = useMutation({
    scope: documentWrites,
    mutationFn: (url: string) => removeApplicationDocument(applicationId, url),
    onSuccess: close,
    meta: { changes: ["provider_applications"], failed: "Failed to remove document", reason: "unsaid" },
  });
  return (
    <Card className="p-4">
      <h2 className="text-sm font-semibold text-foreground">Uploaded Documents</h2>
      <p className="mt-0.5 text-xs text-muted-foreground">{urls.length} document(s) attached</p>
      <ul aria-label="Documents" className="mt-3 divide-y border-t">
        {urls.map((url, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an address can stand there twice
          <li key={`${at} ${url}`} className="flex flex-wrap items-center gap-x-2 gap-y-1 py-2 last:pb-0">
            <FileText aria-hidden className="size-4 shrink-0 text-muted-foreground" />
            <span className="text-xs font-medium text-foreground">Document {at + 1}</span>
            <div className="ml-auto flex gap-2">
              {addresses[at] && (
                <Button asChild variant="outline" size="sm">
                  <a href={addresses[at]} target="_blank" rel="noopener noreferrer">
                    <ExternalLink aria-hidden />
                    Open document
                  </a>
                </Button>
              )}
              {isOpen && (
                <Button
                  variant="ghost"
                  size="sm"
                  className="hover:text-sell"
                  disabled={remove.isPending}
                  onClick={() => setChosen(url)}
                >
                  Remove document
                </Button>
              )}
            </div>
          </li>
        ))}
      </ul>
      {chosen !== null && (
        <LateConfirm
          onClose={close}
          title="Remove this document?"
          text="It will no longer be part of your application."
          confirm="Remove document"
          busy="Removing..."
          isBusy={remove.isPending}
          onConfirm={() => remove.mutate(chosen)}
        />
      )}
    </Card>
  );
}
