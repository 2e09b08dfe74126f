import { useMutation } from "@tanstack/react-query";
import { downloadGeneratedFile } from "~/core/download-generated-file";
import { callAsUser } from "./ea-api-keys";

interface Installer {
  /** Name and text of each file. */
  files: Record<string, string>;
  /** The new key that is written into the advisor. */
  api_key: string;
}

const advisor = "Vornacle_Copier.mq5";
const noInstaller = "Failed to generate installer";

export const saveTextFile = (name: string, text: string): void =>
  downloadGeneratedFile(text, name, "text/plain;charset=utf-8");

export const saveFiles = (files: Record<string, string>): void => {
  for (const [name, text] of Object.entries(files)) saveTextFile(name, text);
};

/** The files that the advisor needs beside its main file, which holds the key. */
export const includeFiles = ({ files }: Installer): Record<string, string> =>
  Object.fromEntries(Object.entries(files).filter(([name]) => name !== advisor));

async function downloadInstaller(): Promise<Installer> {
  const answer = await callAsUser<Partial<Installer>>("ea-download-installer", {}, noInstaller);
  const { files, api_key } = answer;
  if (!files?.[advisor] || !api_key) throw new Error(noInstaller);
  saveFiles(files);
  return { files, api_key };
}

export const useEaInstaller = () =>
  useMutation({
    mutationFn: downloadInstaller,
    gcTime: 0, // the key is forgotten with the page
    meta: {
      changes: ["ea_api_keys"],
      done: "EA downloaded with your API key pre-configured!",
      failed: noInstaller,
    },
  });
