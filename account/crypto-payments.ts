/*
 * Offers two queries on a user's crypto payments, newest first: the full list and the latest ten.
 * Both skip the request while there is no user id.
 */
import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, rowsOf } from "~/core/backend/rows";

/** What somebody paid for a plan or gave during a live stream. */
export type CryptoPayment = Tables<"crypto_payments">;

/**
 * Builds a fresh request per call, since each page of the full list needs its own.
 */
const paymentsOf = (userId: string) =>
  getBackendClient()
    .from("crypto_payments")
    .select("*")
    .eq("user_id", userId)
    .order("created_at", { ascending: false });

/**
 * Ordering by id as well settles ties in created_at; otherwise a row could repeat or go missing
 * between pages.
 */
export const cryptoPayments = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["crypto-payments", userId],
    meta: { shows: ["crypto_payments"] },
    queryFn: userId
      ? () => allRows<CryptoPayment>((from, to) => paymentsOf(userId).order("id").range(from, to))
      : skipToken,
  });

export const paymentHistory = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["payment-history", userId],
    meta: { shows: ["crypto_payments"] },
    queryFn: userId ? () => rowsOf(paymentsOf(userId).limit(10)) : skipToken,
  });
