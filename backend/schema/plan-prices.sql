-- What a month of each plan costs, in dollars and in the other coins' own units. `npm run types` hands it to the pages, with
-- every digit. A database in use takes it at the next start.
create or replace function plan_prices() returns table (tier text, usd numeric, btc numeric, eth numeric)
language sql immutable as $$
  values
    ('trader', 39, 0.00060, 0.0156),
    ('pro', 89, 0.00137, 0.0356),
    ('elite', 199, 0.00306, 0.0796)
$$;
grant execute on function plan_prices to authenticated;
