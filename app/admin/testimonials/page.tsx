import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Testimonials");

export { TestimonialModerationPage as default } from "~/admin/safety/testimonials/testimonial-moderation-page";
