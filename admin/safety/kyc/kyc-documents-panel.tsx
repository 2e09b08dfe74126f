/*
 * Draws one card for the identity document and one for the proof of address, each with a button
 * that previews it here and a button that opens it in a new window. Both buttons hand the stored
 * path to documentAddress, which has a signed address made for it. The preview keeps that address
 * in state, which mounts DocumentViewer, while the other button passes it straight to window.open.
 * Closing the viewer drops the address, so the next preview asks for a new one.
 */
import { useMutation } from "@tanstack/react-query";
import { ExternalLink, Eye, FileText, Image } from "lucide-react";
import { useState } from "react";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { titleCase } from "~/ui/format/capitalized";
import { DocumentViewer, isImage } from "./document-viewer";
import { documentAddress } from "./kyc-reads";

interface KycDocumentsPanelProps {
  idDocument: { path: string; type: string };
  proofOfAddress: { path: string; type: string };
}

interface Opened {
  title: string;
  path: string;
  address: string;
}

/**
 * A mutation has no query key, so an address that may have run out by now isn't served again from
 * the query cache.
 */
const useDocumentAddress = () =>
  useMutation({
    mutationFn: documentAddress,
    onError: (error) => console.error("Error getting signed URL:", error),
    meta: { changes: [], failed: "Failed to load document", reason: "unsaid" },
  });

/** The two documents of an identity check. Their addresses are made only when somebody opens them. */
export function KycDocumentsPanel({ idDocument, proofOfAddress }: KycDocumentsPanelProps) {
  const [opened, open] = useState<Opened>();
  // Two mutations, so that a running preview disables the preview buttons of both cards but leaves
  // the new-window buttons usable, and the other way round.
  const preview = useDocumentAddress();
  const inNewWindow = useDocumentAddress();
  const documents = [
    { title: "ID Document", ...idDocument },
    { title: "Proof of Address", ...proofOfAddress },
  ];
  return (
    <div className="grid gap-3 sm:grid-cols-2">
      {documents.map(({ title, path, type }) => {
        // The path decides between picture and PDF. The type only names the sort of paper, and
        // whatever isImage turns down is labelled PDF.
        const Icon = isImage(path) ? Image : FileText;
        return (
          <Card key={title} role="group" aria-label={title} className="flex flex-col gap-3 p-4">
            <div className="flex items-start justify-between gap-2">
              <div className="min-w-0">
                <h3 className="text-xs font-semibold text-foreground">{title}</h3>
                <p className="mt-0.5 text-xs text-muted-foreground">{titleCase(type)}</p>
              </div>
              <Badge variant="outline">
                <Icon aria-hidden className="size-3" />
                {isImage(path) ? "Image" : "PDF"}
              </Badge>
            </div>
            <div className="flex gap-2">
              <Button
                variant="outline"
                className="grow"
                disabled={preview.isPending}
                onClick={() => preview.mutate(path, { onSuccess: (address) => open({ title, path, address }) })}
              >
                <Eye aria-hidden />
                Preview
              </Button>
              <Button
                variant="outline"
                size="icon"
                aria-label="Open in a new window"
                title="Open in a new window"
                disabled={inNewWindow.isPending}
                onClick={() =>
                  inNewWindow.mutate(path, {
                    // With noopener the opened document gets no handle on this admin page.
                    onSuccess: (address) => window.open(address, "_blank", "noopener,noreferrer"),
                  })
                }
              >
                <ExternalLink aria-hidden />
              </Button>
            </div>
          </Card>
        );
      })}
      {opened && <DocumentViewer {...opened} onClose={() => open(undefined)} />}
    </div>
  );
}
