/** The picture as it is sent, or nothing when it cannot be read. */
export function compressForRecognize(picture: Blob): Promise<Blob | undefined> {
  const worker = new Worker(new URL("./shrinkPicture.ts", import.meta.url), { type: "module" });
  return new Promise<Blob | undefined>((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data);
    worker.onerror = ({ message }) => reject(new Error(message));
    worker.postMessage(picture);
  }).finally(() => worker.terminate());
}
