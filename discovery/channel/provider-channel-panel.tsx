/*
 * Shows one of four things for a provider's channel: a placeholder while it loads, a card that
 * opens it, an offer to create it, or a note that there is none. ProviderChannelPanel reads the
 * channel and chooses; OpenChannel and NewChannel both end at the same address, built from the
 * channel's id.
 */
import { MessageSquareText } from "lucide-react";
import { useNavigate } from "react-router";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { Skeleton } from "~/ui/skeleton";
import { type ProviderChannelInfo, useEnsureProviderChannel, useProviderChannel } from "./provider-channel";

interface ProviderChannelPanelProps {
  providerId: string;
  /** Only the provider can make the channel. */
  isOwner: boolean;
}

/** Leads into a provider's broadcast channel. */
export function ProviderChannelPanel({ providerId, isOwner }: ProviderChannelPanelProps) {
  // Loading has to be ruled out first, because the channel is undefined until then and an owner
  // would briefly be offered to create one that exists. For somebody signed out the read is
  // skipped, which doesn't count as loading, so the panel goes on to the cases below.
  const { data: channel, isLoading } = useProviderChannel(providerId);
  if (isLoading) return <Skeleton role="status" aria-label="Loading channel" className="h-40 rounded-lg" />;
  if (channel) return <OpenChannel channel={channel} isOwner={isOwner} />;
  if (isOwner) return <NewChannel providerId={providerId} />;
  return (
    <EmptyState
      icon={MessageSquareText}
      title="No channel yet"
      text="This provider hasn't set up a broadcast channel. Their signals still appear in the feed."
    />
  );
}

function OpenChannel({ channel, isOwner }: { channel: ProviderChannelInfo; isOwner: boolean }) {
  const navigate = useNavigate();
  // A memberCount of null means that the count failed, and the card then names only the kind of
  // channel. The check below is against null and not for truth, so that a new channel with 0
  // followers still shows its number.
  const { channelId, name, memberCount } = channel;
  return (
    <Card className="flex flex-col gap-3 p-4">
      <div className="flex items-center gap-3">
        <div aria-hidden className="flex size-10 shrink-0 items-center justify-center rounded-lg brand-tint">
          <MessageSquareText className="size-5" />
        </div>
        <div className="min-w-0">
          <h2 className="truncate text-sm font-semibold text-foreground">{name}</h2>
          <p className="text-xs text-muted-foreground">
            {memberCount !== null && `${counted(memberCount, "subscriber")} · `}
            <span className="font-medium text-primary">Broadcast channel</span>
          </p>
        </div>
      </div>
      <p className="text-xs leading-relaxed text-muted-foreground">
        {isOwner
          ? "Your official channel. Followers automatically receive any message you post here in addition to signals."
          : "Open the channel to read announcements, market commentary, and trade rationale from this provider."}
      </p>
      <Button size="lg" className="sm:self-start" onClick={() => navigate(`/community/groups/${channelId}`)}>
        {isOwner ? "Open my channel" : "Open channel"}
      </Button>
    </Card>
  );
}

function NewChannel({ providerId }: { providerId: string }) {
  const navigate = useNavigate();
  // The mutation gives the channel's id, so a success can lead straight there without waiting for
  // useProviderChannel to read again. The button is disabled in the meantime, which keeps a second
  // click from asking twice.
  const { mutate: create, isPending } = useEnsureProviderChannel(providerId);
  return (
    <EmptyState
      icon={MessageSquareText}
      title="Set up your broadcast channel"
      text="Create a private channel where your followers receive announcements, trade rationale, and updates. Only you can post; followers can react."
      action={
        <Button
          size="lg"
          disabled={isPending}
          onClick={() => create(undefined, { onSuccess: (channelId) => navigate(`/community/groups/${channelId}`) })}
        >
          {isPending ? "Creating…" : "Create channel"}
        </Button>
      }
    />
  );
}
