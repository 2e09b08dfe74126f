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
  // The browser tells a file's type from its name alone: a text called "me.png" would pass for a picture.
  return (await isDrawable(file)) ? null : noPicture;
}

/**
 * Gives the picture that was chosen in an input. If the file is no picture or too large, it says so and gives null. The
 * input forgets the file, so that the same one can be chosen again.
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
