/*
 * Lists the logo files, each with a preview on a suitable background and a button to download it.
 * All of it comes from the `files` array, so another logo needs only another entry. The preview
 * and the download use the same path.
 */
import { Download } from "lucide-react";
import { buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

interface LogoFile {
  title: string;
  /**
   * A path from the site's root. Its last part becomes the name of the download:
   * "/brand/vornacle-wordmark.png" is saved as "vornacle-wordmark.png".
   */
  file: string;
  alt: string;
  text: string;
  /** The background behind the picture; by default that of the page. */
  ground?: string;
  /** The picture's size, so that nothing jumps when it arrives. */
  size: [width: number, height: number];
}

/**
 * A fixed colour rather than one of the theme's, so these previews stay dark whatever the theme.
 * Tailwind finds classes by scanning the source, so the name has to be written out whole and not
 * put together from parts.
 */
const canvas = "bg-[#0B0E11]";

/**
 * The brand mark is in here twice, on two backgrounds, so the title serves as the React key and
 * must be unique; the path couldn't. `size` is the size in the preview, not that of the file: the
 * 512×512 app icon is drawn at 96×96.
 */
const files: LogoFile[] = [
  {
    title: "Brand Mark",
    file: "/vornacle-mark.png",
    alt: "Vornacle brand mark, a black V on a gold tile, on a transparent background",
    text: "The gold mark on a transparent background. Works on any background color.",
    size: [96, 96],
  },
  {
    title: "Mark on Dark",
    file: "/vornacle-mark.png",
    alt: "Vornacle brand mark, a black V on a gold tile, on the dark canvas",
    text: "The same file on our dark canvas, to show how it stands out there.",
    ground: canvas,
    size: [96, 96],
  },
  {
    title: "Wordmark",
    file: "/brand/vornacle-wordmark.png",
    alt: "Vornacle wordmark, the first part in white and the second in gold",
    text: "The name in white and gold on a transparent background. For marketing, social posts and branded layouts on dark ground.",
    ground: canvas,
    size: [220, 55],
  },
  {
    title: "App Icon",
    file: "/icon-512.png",
    alt: "Vornacle app icon, a black V on a gold square",
    text: "The 512×512 maskable app icon. For favicons, avatars and square tiles.",
    size: [96, 96],
  },
];

export const LogoFiles = () => (
  <ul className="grid gap-4 sm:grid-cols-2">
    {files.map(({ title, file, alt, text, ground = "bg-background", size: [width, height] }) => (
      <li key={title} className="flex">
        <Card className="flex w-full flex-col overflow-hidden">
          <div className={cn("flex h-44 items-center justify-center border-b", ground)}>
            <img src={file} alt={alt} width={width} height={height} loading="lazy" />
          </div>
          <div className="flex grow items-end gap-4 p-4">
            <div className="min-w-0 grow self-start">
              <h3 className="text-sm font-semibold text-foreground">{title}</h3>
              <p className="mt-1 text-xs text-muted-foreground">{text}</p>
            </div>
            <a
              href={file}
              download={file.split("/").pop()}
              aria-label={`Download ${title}`}
              className={buttonVariants({ variant: "outline", className: "shrink-0" })}
            >
              <Download aria-hidden />
              Download
            </a>
          </div>
        </Card>
      </li>
    ))}
  </ul>
);
