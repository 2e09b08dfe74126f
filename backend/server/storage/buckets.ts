const mebibyte = 1_048_576;

const images = /^image\//;

/** Where a file may lie. The first placeholder that names somebody says who may write there. */
interface Place {
  path: string;
  /** Staff who may edit this module write here, for the platform. */
  module?: string;
  /** A file may be replaced. Everywhere else a path in use is refused. */
  replace?: boolean;
}

export interface Bucket {
  places: Place[];
  types: RegExp;
  /** Without it a file may take all the room that its owner has left. */
  mostBytes?: number;
  /** Who may ask for a signed address, as a condition on the file's row. Without it everybody reads. */
  readers?: string;
}

export const buckets = new Map<string, Bucket>([
  [
    "avatars",
    {
      places: [
        { path: "<user>/<ms>.<ext>" },
        { path: "<user>/avatar.<ext>", replace: true },
        { path: "avatars/<user>.<ext>", replace: true },
        { path: "logos/platform-logo-<ms>.<ext>", module: "settings", replace: true },
      ],
      types: images,
      mostBytes: 5 * mebibyte,
    },
  ],
  [
    "kyc-documents",
    {
      places: [{ path: "<user>/id-document-<ms>.<ext>" }, { path: "<user>/proof-of-address-<ms>.<ext>" }],
      types: /^(image\/(jpeg|png|webp)|application\/pdf)$/,
      mostBytes: 10 * mebibyte,
      readers: "owner = auth.uid() or may('kyc', 'view')",
    },
  ],
  [
    "provider-documents",
    {
      places: [{ path: "<user>/<uuid>.<ext>" }, { path: "<user>/<ms>.<ext>" }],
      types: /./,
      mostBytes: 10 * mebibyte,
    },
  ],
  [
    "provider-videos",
    {
      places: [{ path: "<provider>/<ms>.<ext>" }, { path: "<provider>/thumbs/<ms>.<ext>" }],
      types: /^(video|image)\//,
    },
  ],
  [
    "chat-attachments",
    {
      places: [{ path: "<user>/<uuid>.<ext>" }],
      types: /^(image\/(jpeg|png|webp|gif)|audio\/(webm|mpeg|mp4|ogg))$/,
      mostBytes: 10 * mebibyte,
    },
  ],
  ["stream-recordings", { places: [{ path: "<stream>-<ms>.<ext>" }], types: /^video\/(webm|mp4)$/ }],
  ["testimonial-photos", { places: [{ path: "<user>/<ms>.<ext>" }], types: images, mostBytes: 5 * mebibyte }],
  [
    "blog-images",
    {
      places: [{ path: "blog/<name>-<ms>.<ext>", module: "content", replace: true }],
      types: images,
      mostBytes: 5 * mebibyte,
    },
  ],
  [
    "announcement-images",
    {
      places: [{ path: "<ms>-<name>.<ext>", module: "announcements" }],
      types: images,
      mostBytes: 5 * mebibyte,
    },
  ],
]);

const uuid = "[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}";

const placeholders: Record<string, string> = {
  "<user>": `(?<user>${uuid})`,
  "<provider>": `(?<provider>${uuid})`,
  "<stream>": `(?<stream>${uuid})`,
  "<uuid>": uuid,
  "<ms>": "\\d+",
  "<name>": "[^/]+",
  "<ext>": "[^/]+",
};

/** For each name in a path, when the caller stands behind it. `$1` is the id found there. */
const writers = {
  user: "$1 = auth.uid()::text",
  provider: "$1 = my_provider()::text",
  stream: "exists (select from live_streams where id::text = $1 and provider_id = my_provider())",
};

export interface PlaceFound {
  replace: boolean;
  /** Tells with the value of `id` whether the caller may write here. */
  mayWrite: string;
  id: string;
  /** Whether the file belongs to the user who uploads it, and goes with the account. */
  isPersonal: boolean;
}

export function findPlace(bucket: Bucket, path: string): PlaceFound | null {
  for (const { path: pattern, module, replace = false } of bucket.places) {
    const exact = pattern.replaceAll(".", "\\.").replace(/<\w+>/g, (name) => placeholders[name] ?? name);
    const match = new RegExp(`^${exact}$`).exec(path);
    if (!match) continue;
    if (module) return { replace, mayWrite: "may($1, 'edit')", id: module, isPersonal: false };
    const [[who, id] = []] = Object.entries(match.groups ?? {});
    if (who && id) return { replace, mayWrite: writers[who as keyof typeof writers], id, isPersonal: true };
  }
  return null;
}
