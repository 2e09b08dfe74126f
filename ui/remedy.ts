/** A button that helps against an error where trying again doesn't. */
export interface Remedy {
  label: string;
  onClick: () => void;
}

export const remedyOf = (error: unknown): Remedy | undefined =>
  error instanceof Error && "remedy" in error ? (error.remedy as Remedy) : undefined;
