export { BirthAndNow } from "./BirthAndNow.ts";
export { WuyunliuqiInfoSection } from "./WuyunliuqiInfoSection.tsx";
