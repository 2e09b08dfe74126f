/*
 * Checks the review form's input before it is sent. Texts are trimmed before they are measured, so
 * spaces at the ends don't count towards a minimum.
 */
import { z } from "zod";

export const testimonialSchema = z.object({
  name: z.string().trim().min(2, "Name must be at least 2 characters").max(100, "Name too long"),
  rating: z.number("Please select a rating").min(1, "Please select a rating").max(5),
  content: z
    .string()
    .trim()
    .min(20, "Testimonial must be at least 20 characters")
    .max(500, "Testimonial too long (max 500 characters)"),
  photo: z.file().nullable(),
});

/**
 * The input after the checks, so the rating is no longer null.
 */
export type TestimonialInput = z.output<typeof testimonialSchema>;
