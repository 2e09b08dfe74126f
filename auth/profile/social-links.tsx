/*
 * Draws the three link inputs of the setup form from one list. Each is bound by its name to a
 * field of the schema in `setup-fields`, so the values are kept and submitted by the surrounding
 * form.
 */
import { Globe } from "lucide-react";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Soon } from "~/ui/soon";
import { FacebookMark, XMark } from "./brand-marks";
import { FormField } from "./setup-fields";

/**
 * `as const` keeps the names as literal types, which lets them be checked against the schema's
 * fields. The samples are placeholders and don't become values.
 */
const links = [
  { name: "website_url", icon: Globe, label: "Website", sample: "https://yourwebsite.com" },
  { name: "twitter_url", icon: XMark, label: "X profile", sample: "https://x.com/yourhandle" },
  { name: "facebook_url", icon: FacebookMark, label: "Facebook profile", sample: "https://facebook.com/yourpage" },
] as const;

/**
 * The inputs have no visible labels of their own, so `label` names them for screen readers.
 */
export const SocialLinks = () => (
  <fieldset className="flex flex-col gap-2">
    <legend className="mb-1.5 text-xs leading-none font-medium text-muted-foreground">
      Social Links <Soon className="ml-1" />
    </legend>
    {links.map(({ name, icon: Icon, label, sample }) => (
      <FormField
        key={name}
        name={name}
        render={({ field }) => (
          <div className="relative">
            <span className="absolute inset-y-0 left-3 flex items-center text-muted-foreground">
              <Icon aria-hidden className="size-3.5" />
            </span>
            <Input
              {...field}
              aria-label={label}
              className={cn(formFieldStyle, "pl-9")}
              placeholder={sample}
              inputMode="url"
              autoCapitalize="none"
              spellCheck={false}
            />
          </div>
        )}
      />
    ))}
  </fieldset>
);
