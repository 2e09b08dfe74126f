// Written by `npm run previews`.
export const previewVersions: Record<string, string> = {
  "/tools": "f88006ecf248eb73",
  "/tools/pip-calculator": "13cb48a65ae836ba",
  "/tools/position-size-calculator": "d44c5407dc54a623",
  "/tools/market-hours": "03730ce20d8d7e2f",
  "/tools/prop-firm-calculator": "c48eb530672ac0a1",
  "/tools/profit-calculator": "96ecb526befa3536",
  "/tools/risk-reward-calculator": "3f232fa9a259a46c",
  "/tools/margin-calculator": "61a805d9a84f6e59",
  "/tools/drawdown-calculator": "3791385016d4120b",
  "/tools/trading-budget-planner": "b01ce30e1a4daf95",
  "/tools/compound-calculator": "560009fa49942091"
};
