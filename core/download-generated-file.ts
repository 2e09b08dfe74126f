/** Hands a text or anything else that was made in the page to the browser as a download. */
export function downloadGeneratedFile(content: string | Blob, fileName: string, mediaType: string): void {
  const link = document.createElement("a");
  link.href = URL.createObjectURL(new Blob([content], { type: mediaType }));
  link.download = fileName;
  document.body.append(link);
  link.click();
  link.remove();
  // Some browsers begin to read the address only after this function has ended.
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
}
