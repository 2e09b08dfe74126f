/*
 * Shows the documents of an application and, while its status allows it, a card for adding one.
 * Nothing is copied into state, so a finished upload appears once the caller passes a fresh
 * application. A chosen file goes from the chooser through the size check into the mutation, whose
 * pending state locks the button.
 */
import { useMutation } from "@tanstack/react-query";
import { LoaderCircle, Upload } from "lucide-react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { useFileChooser } from "~/ui/use-file-chooser";
import { takesDocuments } from "./application-progress";
import { DocumentList } from "./document-list";
import { documentWrites, type ProviderApplication, uploadApplicationDocument } from "./own-application";

/** 10 MiB. */
const mostBytes = 10_485_760;

/** What supports the application. While staff want more, documents can be added and removed. */
export function ApplicationDocuments({ application }: { application: ProviderApplication }) {
  // One answer governs both the upload card and the remove buttons. A "pending" application with
  // two URLs shows its list without either.
  const isOpen = takesDocuments(application.status);
  // Null counts as no documents, and without documents the list card is left out.
  const urls = application.documents_url ?? [];
  return (
    <>
      {isOpen && <UploadCard application={application} />}
      {urls.length > 0 && <DocumentList applicationId={application.id} urls={urls} isOpen={isOpen} />}
    </>
  );
}

function UploadCard({ application: { id, user_id } }: { application: ProviderApplication }) {
  // Shares its scope with the removals in the document list: TanStack Query runs mutations of one
  // scope one after another, so an upload and a removal do not overlap.
  const upload = useMutation({
    scope: documentWrites,
    mutationFn: (file: File) => uploadApplicationDocument(id, user_id, file),
    meta: { changes: ["provider_applications"], failed: "Failed to upload document", reason: "unsaid" },
  });
  const chooser = useFileChooser({
    name: "Choose a document",
    accept: ".pdf,.jpg,.jpeg,.png,.webp,.doc,.docx",
    // The limit is inclusive: 10,485,760 bytes still go up.
    onChoose: (file) => {
      if (file.size <= mostBytes) upload.mutate(file);
    },
  });

  return (
    <Card className="p-4">
      <h2 className="text-sm font-semibold text-foreground">Upload Documents</h2>
      <p className="mt-0.5 text-xs text-muted-foreground">Upload documents to support your application</p>
      <Button
        variant="outline"
        className="mt-3 h-auto w-full flex-col gap-1 border-dashed py-6 whitespace-normal [&_svg]:size-5"
        disabled={upload.isPending}
        onClick={chooser.open}
      >
        {upload.isPending ? (
          <>
            <LoaderCircle aria-hidden className="animate-spin" />
            Uploading...
          </>
        ) : (
          <>
            <Upload aria-hidden />
            Click to upload document
            <span className="text-xs font-normal text-muted-foreground">PDF, Images, Word documents up to 10MB</span>
          </>
        )}
      </Button>
      {chooser.input}
    </Card>
  );
}
