import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";

interface ProviderAvatarProps {
  provider: { name: string | null; avatar_url: string | null };
  /** How many letters of the name stand in for a missing picture. */
  letters?: 1 | 2;
  /** Mostly the name stands beside the picture and says it all. */
  alt?: string;
  className?: string;
}

export const ProviderAvatar = ({ provider, letters = 1, alt = "", className }: ProviderAvatarProps) => (
  <Avatar className={className}>
    <AvatarImage src={provider.avatar_url} alt={alt} />
    <AvatarFallback>{provider.name?.slice(0, letters).toUpperCase() || "?"}</AvatarFallback>
  </Avatar>
);
