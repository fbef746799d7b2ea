import { randomInt } from "node:crypto";

const minute = 60_000;
const day = 24 * 60 * minute;

const codeLives = 5 * minute;
const triesPerCode = 5;
const unusedPerPair = 10;
const unusedPerAddress = 30;

interface SentCode {
  receiver: string;
  /** The network address that asked for it. */
  address: string;
  code: string;
  sent: number;
  tries: number;
}

/**
 * One-time codes that prove who holds a mobile number or a mail box. They are never stored: a restart forgets them.
 * A code is good at the address that asked for it: whoever asks elsewhere for the same receiver neither uses up nor
 * replaces it. Codes that nobody used count against their address, so that nobody guesses on with ever new ones.
 */
export class Codes {
  private unused: SentCode[] = [];

  constructor(
    private readonly now: () => number,
    private readonly deliver: (receiver: string, code: string) => void,
  ) {}

  /** False when too many codes were asked for. */
  send(receiver: string, address: string): boolean {
    const now = this.now();
    this.unused = this.unused.filter((code) => code.sent > now - day);
    const fromHere = this.unused.filter((code) => code.address === address);
    const forPair = fromHere.filter((code) => code.receiver === receiver);
    if (forPair.length >= unusedPerPair || fromHere.length >= unusedPerAddress) return false;
    const code = newCode(receiver.includes("@") ? 6 : 4);
    this.unused.push({ receiver, address, code, sent: now, tries: 0 });
    this.deliver(receiver, code);
    return true;
  }

  /** True once, for the newest code that this receiver got for this address. */
  accept(receiver: string, address: string, code: string): boolean {
    const newest = this.unused.findLast((sent) => sent.receiver === receiver && sent.address === address);
    if (!newest || newest.sent <= this.now() - codeLives || newest.tries >= triesPerCode) return false;
    newest.tries++;
    if (newest.code !== code) return false;
    this.unused = this.unused.filter((sent) => sent.receiver !== receiver || sent.address !== address);
    return true;
  }
}

/** Messages carry four digits and mails six, as many as the app lets its user type. */
const newCode = (digits: number) => String(randomInt(10 ** digits)).padStart(digits, "0");
