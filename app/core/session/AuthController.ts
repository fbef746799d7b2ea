import { makeAutoObservable, reaction } from "mobx";
import { IosSystemIntegration } from "#app/core/native/IosSystemIntegration.ts";
import { platform } from "#app/platform/platform.ts";
import { Profile } from "#contract/account.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { sessionWrites } from "./storedSession.ts";
import { UserApi } from "./UserApi.ts";

const unknown = Profile.parse({});

/** Told when a session began or ended; what it returns is waited for. */
type SessionListener = (signedIn: boolean) => unknown;

/** Who is logged in. The observable session changes first, then what is stored. */
export class AuthController {
  sessionId: string | undefined;
  /** Whose session it is, or was until it expired. Empty for a visitor, and once the member has left. */
  member = "";
  /** What the server says of the member, as soon as it is known. */
  userInfo: Profile | undefined;
  /** The main page's first tab: 0 chart entry, 1 archive. */
  defaultMainTab = 0;
  private loading: Promise<void> | undefined;
  private refreshing: Promise<Profile | undefined> | undefined;
  /** Raised by every refresh, login and logout: an answer to an older question counts no more. */
  private generation = 0;
  private readonly listeners: SessionListener[] = [];

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  get hasLogin(): boolean {
    return Boolean(this.sessionId);
  }

  /** The member as pages show him: what is not known is empty. */
  get profile(): Profile {
    return this.userInfo ?? unknown;
  }

  /** Whoever keeps something for the member, in memory or elsewhere, clears it when told. */
  onSessionChange(listener: SessionListener) {
    this.listeners.push(listener);
  }

  ensureSessionLoaded(): Promise<void> {
    this.loading ??= this.loadSession();
    return this.loading;
  }

  /** Where nobody says whose a session is, each counts as somebody else's. */
  login(sessionId: string, member = ""): Promise<void> {
    return this.changeSession(sessionId, member || sessionId);
  }

  /** Ends the session on this device because its member leaves; the server is not asked. */
  async logout() {
    if (this.member) await this.changeSession(undefined, "");
  }

  /** The server has ended the session, and its member is to log in again. A visitor, who has none, loses nothing. */
  async expire() {
    if (this.hasLogin) await this.changeSession(undefined, this.member);
  }

  /** Fetches the member's information; callers share one request unless they force a new one. */
  async refreshUserInfo({ force = false } = {}): Promise<Profile | undefined> {
    if (!this.hasLogin) return undefined;
    if (this.refreshing && !force) return this.refreshing;
    const refresh = this.fetchUserInfo(++this.generation).finally(() => {
      if (this.refreshing === refresh) this.refreshing = undefined;
    });
    this.refreshing = refresh;
    return refresh;
  }

  async setUserInfo(info: Profile) {
    this.userInfo = info;
    await sessionWrites.add(() => platform.secrets.setText("auth_user_info", JSON.stringify(info)));
  }

  /** Calls back on every later change; returns how to stop it. */
  listenUserInfo(listener: (info: Profile | undefined) => void): () => void {
    return reaction(() => this.userInfo, listener);
  }

  private async loadSession() {
    const sessionId = await platform.secrets.text("sessionId");
    this.member = (await platform.secrets.text("member")) || sessionId || "";
    this.sessionId = sessionId;
    if (!sessionId) return;
    const stored = await platform.secrets.text("auth_user_info");
    if (!stored) return;
    try {
      this.userInfo = Profile.parse(JSON.parse(stored));
    } catch {
      await platform.secrets.remove("auth_user_info");
    }
  }

  private async changeSession(sessionId: string | undefined, member: string) {
    this.generation++;
    this.refreshing = undefined;
    this.sessionId = sessionId;
    this.member = member;
    this.userInfo = undefined;
    void IosSystemIntegration.updateSession(this.hasLogin, { reset: true });
    // At once: nothing of the last member may be seen while the device is still writing.
    const heard = this.listeners.map((listener) => tell(listener, this.hasLogin));
    await sessionWrites.add(async () => {
      // First: other windows begin anew when they see another session.
      await platform.secrets.setText("member", member);
      if (sessionId === undefined) await platform.secrets.remove("sessionId");
      else await platform.secrets.setText("sessionId", sessionId);
      await platform.secrets.remove("auth_user_info");
    });
    await Promise.all(heard);
  }

  private async fetchUserInfo(generation: number): Promise<Profile | undefined> {
    try {
      const answer = await UserApi.memberInfo();
      if (generation !== this.generation) return this.userInfo;
      if (answer.success) await this.setUserInfo(answer.data);
      else if (answer.code === EXPIRED) await this.expire();
    } catch (error) {
      platform.log(`❌ 刷新会员信息异常: ${error}`);
    }
    return this.userInfo;
  }
}

async function tell(listener: SessionListener, signedIn: boolean) {
  try {
    await listener(signedIn);
  } catch (error) {
    platform.log(`❌ 会话变更处理失败: ${error}`);
  }
}
