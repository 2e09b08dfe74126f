import { Globe } from "lucide-react";
import { cn } from "~/ui/cn";
import { roomyFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { FacebookMark, XMark } from "./brand-marks";
import type { ProfileTexts } from "./profile-setup";

const links = [
  { field: "website_url", icon: Globe, label: "Website", sample: "https://yourwebsite.com" },
  { field: "twitter_url", icon: XMark, label: "X profile", sample: "https://x.com/yourhandle" },
  { field: "facebook_url", icon: FacebookMark, label: "Facebook profile", sample: "https://facebook.com/yourpage" },
] as const;

interface SocialLinksProps {
  texts: ProfileTexts;
  onType: (change: Partial<ProfileTexts>) => void;
}

export function SocialLinks({ texts, onType }: SocialLinksProps) {
  return (
    <fieldset className="flex flex-col gap-2">
      <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">Social Links</legend>
      {links.map(({ field, icon: Icon, label, sample }) => (
        <div key={field} className="relative">
          <span className="absolute inset-y-0 left-3 flex items-center text-muted-foreground">
            <Icon aria-hidden className="size-3.5" />
          </span>
          <Input
            aria-label={label}
            className={cn(roomyFieldStyle, "pl-9")}
            value={texts[field]}
            onChange={(event) => onType({ [field]: event.target.value })}
            placeholder={sample}
            inputMode="url"
            autoCapitalize="none"
            spellCheck={false}
          />
        </div>
      ))}
    </fieldset>
  );
}
