import { NotAvailable } from "./NotAvailable.ts";

export interface DownloadTask {
  id: string;
  fileName: string;
}

type DownloadStatus =
  "enqueued" | "running" | "paused" | "waitingToRetry" | "complete" | "failed" | "notFound" | "cancelled";

type DownloadNotification = "running" | "complete" | "error" | "paused";

export interface DownloadGroup {
  onStatus(task: DownloadTask, status: DownloadStatus): void;
  onNotificationTap(task: DownloadTask, notification: DownloadNotification): void;
  notifications: Record<DownloadNotification, { title: string; body: string }>;
}

/** Downloads that go on while the app is away. */
export interface Downloader {
  follow(group: string, handling: DownloadGroup): Promise<void>;
  /** Goes on with what was under way when the app ended. */
  resume(): Promise<void>;
  /** Every task that was ever begun and not forgotten. */
  tasks(group: string): Promise<DownloadTask[]>;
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
  resume: refuse,
  tasks: refuse,
  forget: refuse,
  filePath: refuse,
  fileSize: refuse,
};
