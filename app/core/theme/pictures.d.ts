declare module "virtual:pictures" {
  /** The paths of all packaged pictures, from "assets/" on. */
  const pictures: readonly string[];
  export default pictures;
}
