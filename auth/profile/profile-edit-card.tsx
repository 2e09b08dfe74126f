import { LoaderCircle, Save } from "lucide-react";
import { type FormEvent, useId } from "react";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { roomyFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";
import type { EditedTexts } from "./profile-texts";

const mostBioCharacters = 300;

interface ProfileEditCardProps {
  id: string;
  texts: EditedTexts;
  saving: boolean;
  onType: (texts: EditedTexts) => void;
  onSave: () => void;
}

export function ProfileEditCard({ id, texts, saving, onType, onSave }: ProfileEditCardProps) {
  const field = useId();
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!saving) onSave();
  };
  return (
    <Card id={id} className="p-4 sm:p-5">
      <h2 className="mb-4 text-sm font-semibold text-foreground">Edit Profile</h2>
      <form onSubmit={submit} className="flex flex-col gap-4">
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={`${field}-name`}>Full Name</Label>
          <Input
            id={`${field}-name`}
            className={roomyFieldStyle}
            value={texts.full_name}
            onChange={(event) => onType({ ...texts, full_name: event.target.value })}
            placeholder="Your full name"
            autoComplete="name"
          />
        </div>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={`${field}-bio`}>Bio</Label>
          <Textarea
            id={`${field}-bio`}
            rows={4}
            className="text-base sm:text-sm"
            maxLength={mostBioCharacters}
            value={texts.bio}
            onChange={(event) => onType({ ...texts, bio: event.target.value })}
            placeholder="Tell others about yourself..."
          />
          <p className="text-right text-11 text-muted-foreground">
            {texts.bio.length}/{mostBioCharacters}
          </p>
        </div>
        <div className="flex flex-col gap-1.5">
          <Label htmlFor={`${field}-website`}>Website</Label>
          <Input
            id={`${field}-website`}
            className={roomyFieldStyle}
            value={texts.website_url}
            onChange={(event) => onType({ ...texts, website_url: event.target.value })}
            placeholder="https://..."
            inputMode="url"
            autoCapitalize="none"
            spellCheck={false}
          />
        </div>
        <Button type="submit" size="xl" className="sm:self-end" disabled={saving}>
          {saving ? <LoaderCircle aria-hidden className="animate-spin" /> : <Save aria-hidden />}
          {saving ? "Saving..." : "Save Changes"}
        </Button>
      </form>
    </Card>
  );
}
