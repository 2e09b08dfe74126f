import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";

type ProviderAvatarProps = { provider: { name: string | null; avatar_url: string | null }; className?: string };

export const ProviderAvatar = ({ provider, className }: ProviderAvatarProps) => (
  <Avatar className={className}>
    <AvatarImage src={provider.avatar_url} alt="" />
    <AvatarFallback>{provider.name?.charAt(0).toUpperCase() || "?"}</AvatarFallback>
  </Avatar>
);
