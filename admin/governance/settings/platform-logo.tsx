/*
 * Shows the platform's logo and replaces it. A chosen file is checked by `faultOf`, then stored,
 * then its address is written to the `platform_logo_url` setting, and last put into the form, from
 * which the preview is drawn. A failure on the way ends the chain, so the form keeps the former
 * logo.
 */
import { useMutation } from "@tanstack/react-query";
import { ImageIcon } from "lucide-react";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { say } from "~/core/say";
import { UploadButton } from "~/ui/upload-button";
import type { SettingsForm } from "./use-settings-form";

/**
 * Used for the check and for the file picker. The picker's `accept` is only a hint to the browser,
 * so the check has to be made as well.
 */
const imageTypes = ["image/png", "image/jpeg", "image/svg+xml", "image/webp", "image/x-icon"];
/**
 * This is 2,097,152 bytes. A file of exactly that size is accepted.
 */
const mostBytes = 2 * 1024 * 1024;

/** What speaks against a file as the logo. */
function faultOf({ type, size }: File): string | undefined {
  // The type is looked at before the size, so a PDF of 5 MB is refused for its type.
  if (!imageTypes.includes(type)) return "Please upload an image file (PNG, JPG, SVG, WEBP, or ICO)";
  if (size > mostBytes) return "File size must be less than 2MB";
  return undefined;
}

/** A new logo is stored at once, without waiting for the other settings to be saved. */
export function PlatformLogo({ form }: { form: SettingsForm }) {
  const upload = useMutation({
    mutationFn: async (file: File) => {
      // The time in the name keeps an upload from replacing an earlier logo, unless both have the
      // same extension and fall in the same millisecond.
      const path = `logos/platform-logo-${Date.now()}.${extensionOf(file.name)}`;
      const url = await storeFile("avatars", path, file, { replace: true });
      // `mutateAsync` rejects when the setting can't be written, which makes the whole upload fail
      // and keeps `onSuccess` from running.
      await form.update.mutateAsync({ key: "platform_logo_url", value: url });
      return url;
    },
    // Shows the new logo without waiting for the settings to be fetched again. A later save skips
    // the write if the stored address is the same by then.
    onSuccess: (url) => form.change("platform_logo_url", url),
    onError: (error) => console.error("Logo upload error:", error),
    meta: { changes: [], done: "Logo uploaded successfully!", failed: "Failed to upload logo" },
  });
  const choose = (file: File) => {
    const fault = faultOf(file);
    if (fault) say("error", fault);
    else upload.mutate(file);
  };
  const logo = form.text("platform_logo_url");

  return (
    <div className="mt-4">
      <h3 className="text-xs font-medium text-muted-foreground">Platform Logo</h3>
      <div className="mt-1.5 flex flex-wrap items-center gap-3">
        <div className="flex size-16 shrink-0 items-center justify-center overflow-hidden rounded-md border bg-field">
          {logo ? (
            <img src={logo} alt="Platform Logo" className="size-full object-contain p-1.5" />
          ) : (
            <ImageIcon aria-hidden className="size-6 text-muted-foreground" />
          )}
        </div>
        <div className="min-w-40 flex-1">
          <p className="text-xs font-medium text-foreground">{logo ? "Current Logo" : "No logo uploaded"}</p>
          <p className="mt-0.5 text-xs text-muted-foreground">This logo will also be used as the site favicon</p>
        </div>
        <UploadButton
          name="Upload platform logo"
          accept={imageTypes.join(",")}
          isBusy={upload.isPending}
          busyLabel="Uploading..."
          onChoose={choose}
        >
          Upload New
        </UploadButton>
      </div>
    </div>
  );
}
