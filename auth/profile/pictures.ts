import { say } from "~/core/say";

const isDrawable = async (file: File): Promise<boolean> => {
  const picture = new Image();
  picture.src = URL.createObjectURL(file);
  const isDrawn = await picture.decode().then(
    () => true,
    () => false,
  );
  URL.revokeObjectURL(picture.src);
  return isDrawn;
};

async function faultOf(file: File, tooLarge: string, mostBytes: number): Promise<string | null> {
  const noPicture = "Please select an image file";
  if (!file.type.startsWith("image/")) return noPicture;
  if (file.size > mostBytes) return tooLarge;
  // The type comes from the name alone: a text called "me.png" claims to be a picture.
  return (await isDrawable(file)) ? null : noPicture;
}

/**
 * The picture chosen in an input, unless it is none or too large, which is said. The input forgets it, so that the same
 * file can be chosen again.
 */
export async function takePicture(
  input: HTMLInputElement,
  tooLarge: string,
  mostBytes = 2_097_152,
): Promise<File | null> {
  const file = input.files?.[0];
  input.value = "";
  if (!file) return null;
  const fault = await faultOf(file, tooLarge, mostBytes);
  if (!fault) return file;
  say("error", fault);
  return null;
}
