import { NotAvailable } from "./NotAvailable.ts";

export interface DownloadTask {
  id: string;
  fileName: string;
}

export type DownloadStatus =
  "enqueued" | "running" | "paused" | "waitingToRetry" | "complete" | "failed" | "notFound" | "cancelled";

type DownloadNotification = "running" | "complete" | "error" | "paused";

export interface DownloadGroup {
  onStatus(task: DownloadTask, status: DownloadStatus): void;
  /** How much is there, from 0 to 1, and the size of the whole in bytes: 0 where the server does not tell it. */
  onProgress(task: DownloadTask, part: number, bytes: number): void;
  onNotificationTap(task: DownloadTask, notification: DownloadNotification): void;
  notifications: Record<DownloadNotification, { title: string; body: string }>;
}

/** Downloads that go on while the app is away. It asks by itself for what its notifications need. */
export interface Downloader {
  follow(group: string, handling: DownloadGroup): Promise<void>;
  start(group: string, url: string, fileName: string): Promise<DownloadTask>;
  cancel(task: DownloadTask): Promise<void>;
  /** Goes on with what was under way when the app ended. */
  resume(): Promise<void>;
  /** Every task that was ever begun and not forgotten, with what has become of it. */
  tasks(group: string): Promise<(DownloadTask & { status: DownloadStatus })[]>;
  forget(task: DownloadTask): Promise<void>;
  filePath(task: DownloadTask): Promise<string>;
  /** In bytes; nothing when there is no such file. */
  fileSize(path: string): Promise<number | undefined>;
}

const refuse = async () => {
  throw new NotAvailable("downloader");
};

export const downloader: Downloader = {
  follow: refuse,
  start: refuse,
  cancel: refuse,
  resume: refuse,
  tasks: refuse,
  forget: refuse,
  filePath: refuse,
  fileSize: refuse,
};
