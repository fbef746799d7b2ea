import { z } from "zod";

// The app's pages forbid eval, and the library would try it as soon as the first schema is made. Every schema is made
// with this z, so that none comes earlier.
z.config({ jitless: true });

export { z };
