import { consoleMeta } from "~/admin/console-meta";
import { TestimonialModerationPage } from "~/admin/safety/testimonials/testimonial-moderation-page";

export const meta = () => consoleMeta("Testimonials");

export default TestimonialModerationPage;
