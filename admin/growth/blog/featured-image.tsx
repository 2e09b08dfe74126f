/*
 * A field for a picture's address, which can be typed or filled by an upload. A chosen file is
 * checked for its size, stored under a name made from the slug, and its address is then written
 * into the surrounding form, which must provide the form context. A preview appears once the field
 * holds a web address.
 */
import { useFormContext } from "react-hook-form";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { isWebAddress } from "~/core/web-address";
import { formFieldStyle } from "~/ui/field-style";
import { FormControl, FormField, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { Input } from "~/ui/input";
import { UploadButton } from "~/ui/upload-button";

const mostBytes = 5 * 1024 * 1024;
/**
 * The seconds of 365 days. Files can be cached that long because the time of the upload is in
 * their name, so another upload gets another address.
 */
const year = 31_536_000;

/** Stores a picture for the article with this slug. A single toast tells how far it is. */
async function uploadFeaturedImage(slug: string, file: File): Promise<string> {
  // Each character that doesn't fit becomes a dash, so "gold & oil" gives "gold---oil". Without a
  // slug the name begins with "post".
  const name = (slug || "post").replace(/[^a-z0-9-]/gi, "-");
  // A file name without a dot has no extension to take, and "png" is used.
  const extension = (file.name.includes(".") && extensionOf(file.name)) || "png";
  const stored = storeFile("blog-images", `blog/${name}-${Date.now()}.${extension}`, file, {
    replace: true,
    cacheSeconds: year,
  });
  // The toast follows the same promise that the caller gets, and nothing waits for the toast's
  // code to load.
  void import("sonner").then(({ toast }) =>
    toast.promise(stored, {
      loading: "Uploading image…",
      success: "Image uploaded",
      error: ({ message }: Error) => message || "Upload failed",
    }),
  );
  return stored;
}

/** The key of the upload, by which forms wait for it. */
export const imageUpload = ["image-upload"];

/** The address of a picture, which is typed or comes from an upload here. */
export function FeaturedImage() {
  const form = useFormContext();
  const upload = useSingleMutation({
    mutationKey: imageUpload,
    // The slug is read when the upload starts. Changing it later doesn't rename the stored file.
    mutationFn: (file: File) => uploadFeaturedImage(form.getValues("slug"), file),
    meta: { changes: [] },
  });
  const choose = (file: File) => {
    if (file.size > mostBytes) say("error", "Image must be under 5 MB");
    else
      upload.mutate(file, {
        // `setValue` doesn't mark the form as changed by itself. Without `shouldDirty`, leaving
        // after nothing but an upload would offer nothing back.
        onSuccess: (address) => form.setValue("featured_image_url", address, { shouldDirty: true }),
      });
  };
  return (
    <FormField
      name="featured_image_url"
      render={({ field }) => (
        <FormItem>
          <FormLabel>Featured Image</FormLabel>
          <div className="flex gap-2">
            <FormControl>
              <Input {...field} placeholder="https://… or upload below" className={formFieldStyle} />
            </FormControl>
            <UploadButton
              name="Upload featured image"
              accept="image/*"
              isBusy={upload.isPending}
              className="h-9 shrink-0 max-sm:h-11"
              title="Stores the image in the backend's file storage"
              onChoose={choose}
            >
              Upload
            </UploadButton>
          </div>
          <FormMessage />
          {isWebAddress(field.value.trim()) && (
            <img
              src={field.value.trim()}
              alt="Featured preview"
              className="h-24 w-full rounded-sm border object-cover"
            />
          )}
        </FormItem>
      )}
    />
  );
}
