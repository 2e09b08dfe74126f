import { FileText, Upload } from "lucide-react";
import { Button } from "../button";
import { type FieldProps, LabelledField } from "./labelled-field";

interface FileFieldProps extends FieldProps {
  /** Stands there while nothing is chosen. */
  prompt: string;
  /** Which files the chooser offers: "image/*". */
  accept: string;
  /** Says whether a chosen file is taken. Whoever refuses one also says why. */
  takes?: (file: File) => boolean;
}

/** One file, chosen by a press or dropped here. It can be taken out again. */
export function FileField({ prompt, accept, takes = () => true, ...texts }: FileFieldProps) {
  return (
    <LabelledField {...texts}>
      {({ value, onChange, ...field }) => (
        <FileControl {...{ prompt, accept, takes }} {...field} file={value} onChange={onChange} />
      )}
    </LabelledField>
  );
}

interface FileControlProps extends Required<Pick<FileFieldProps, "prompt" | "accept" | "takes">> {
  file: File | null | undefined;
  onChange: (file: File | null) => void;
}

function FileControl({ prompt, takes, file, onChange, ...input }: FileControlProps) {
  const Icon = file ? FileText : Upload;
  return (
    <div className="relative flex h-11 items-center gap-2 rounded-sm border border-dashed border-muted-foreground/50 bg-field px-3 text-xs transition-colors focus-within:border-primary focus-within:ring-1 focus-within:ring-ring/30 hover:border-primary/50 has-aria-invalid:border-destructive">
      <Icon aria-hidden className="size-4 shrink-0 text-muted-foreground" />
      <span className={file ? "truncate text-foreground" : "text-muted-foreground"}>{file?.name ?? prompt}</span>
      <input
        {...input}
        type="file"
        className="absolute inset-0 size-full cursor-pointer opacity-0"
        // The same file can be chosen again after it was taken out.
        onClick={({ currentTarget }) => {
          currentTarget.value = "";
        }}
        onChange={({ target }) => {
          const [chosen] = target.files ?? [];
          if (chosen && takes(chosen)) onChange(chosen);
        }}
      />
      {file && (
        <Button type="button" variant="link" className="relative ml-auto shrink-0" onClick={() => onChange(null)}>
          Remove
        </Button>
      )}
    </div>
  );
}
