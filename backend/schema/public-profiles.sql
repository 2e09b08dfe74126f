-- People whose profile everybody may open. Chats and lists also name the others, and read `profiles` for that.

create view public_profiles as
select user_id, username, full_name, avatar_url, bio, is_premium, created_at from readable.profiles p
where user_id = auth.uid()
  or not exists (select from feed_preferences f where f.user_id = p.user_id and not f.public_profile);
grant select on public_profiles to anon, authenticated, service_role;
