import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import { fieldsOf, loginIn, operatorIn, preLoginIn, preLoginOf, succeeded } from "./carrierEvents.ts";
import { failure, type OneClickLoginResult } from "./OneClickLoginResult.ts";
import { Pending } from "./Pending.ts";
import type { PreLoginResult } from "./PreLoginResult.ts";

type PreLoginStatus = "idle" | "loading" | "success" | "failed";

const CALLBACK_TIME = 12_000;
const LOGIN_TIME = 30_000;
const ATTEMPTS = 3;

const log = (line: string) => platform.log(`一键登录：${line}`);

/** Logs in with the phone's own number, which the mobile operator knows. The pre-login finds out what that number is. */
export class OneClickLoginService {
  status: PreLoginStatus = "idle";
  preLoginResult: PreLoginResult | undefined;
  private isListening = false;
  private isInitialised = false;
  private operator: string | undefined;
  private initialisation: Pending<boolean> | undefined;
  private pendingPreLogin: Pending<boolean> | undefined;
  private pendingLogin: Pending<OneClickLoginResult> | undefined;
  private readiness: Promise<void> | undefined;

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  get isPreLoginSuccess(): boolean {
    return this.status === "success";
  }

  get isPreLoginFailed(): boolean {
    return this.status === "failed";
  }

  /** Starts the operator's library, once. */
  async init(): Promise<boolean> {
    if (this.isInitialised) return true;
    this.initialisation ??= this.startLibrary();
    return this.initialisation.answer;
  }

  /** Yields whether the number is known. */
  async preLogin(): Promise<boolean> {
    if (!this.isInitialised && !(await this.init())) {
      this.status = "failed";
      return false;
    }
    if (!this.pendingPreLogin && this.isPreLoginSuccess && (await this.isStillValid())) return true;
    this.pendingPreLogin ??= this.startPreLogin();
    return this.pendingPreLogin.answer;
  }

  /** Tries up to three times to learn the number; `status` tells how it went. */
  ensurePreLoginReady(): Promise<void> {
    this.readiness ??= this.tryPreLogin().finally(() => {
      this.readiness = undefined;
    });
    return this.readiness;
  }

  /** The phone may have got another card, or a network, while the app was away. */
  async recheckPreLoginStatus() {
    log("重新检查预登录状态");
    await this.ensurePreLoginReady();
  }

  async login(): Promise<OneClickLoginResult> {
    if (!this.isInitialised) return failure("-2", "SDK 未初始化成功");
    if (!this.isPreLoginSuccess) return failure("-3", "预登录未完成");
    const login = new Pending(LOGIN_TIME, () => failure("-4", "登录超时"));
    this.pendingLogin = login;
    platform.carrierLogin.login().catch((error) => login.settle(failure("-5", `登录异常: ${error}`)));
    return login.answer;
  }

  /** After a logout another number may be wanted. */
  clearPreLoginData() {
    this.preLoginResult = undefined;
    this.status = "idle";
    log("已清除预登录数据");
    if (this.isInitialised) void this.preLogin();
  }

  private startLibrary(): Pending<boolean> {
    const initialisation = new Pending(CALLBACK_TIME, () => {
      log("SDK 初始化回调超时");
      return false;
    });
    void initialisation.answer.then(() => {
      this.initialisation = undefined;
    });
    if (!this.isListening) {
      platform.carrierLogin.listen({
        initialised: (event) => this.onInitialised(fieldsOf(event)),
        preLogin: (event) => this.onPreLogin(fieldsOf(event)),
        login: (event) => this.pendingLogin?.settle(loginIn(fieldsOf(event))),
      });
      this.isListening = true;
    }
    platform.carrierLogin.initialise().catch(() => initialisation.settle(false));
    return initialisation;
  }

  private onInitialised(event: ReturnType<typeof fieldsOf>) {
    this.isInitialised = succeeded(event);
    if (this.isInitialised) this.operator = operatorIn(event);
    this.initialisation?.settle(this.isInitialised);
    if (this.isInitialised) void this.preLogin();
  }

  private startPreLogin(): Pending<boolean> {
    const fail = () => {
      this.status = "failed";
      return false;
    };
    const preLogin = new Pending(CALLBACK_TIME, () => {
      log("预登录回调超时");
      return fail();
    });
    void preLogin.answer.then(() => {
      this.pendingPreLogin = undefined;
    });
    this.status = "loading";
    platform.carrierLogin.preLogin().catch(() => preLogin.settle(fail()));
    return preLogin;
  }

  /** Counts also when it comes late: the login page follows the status. */
  private async onPreLogin(event: ReturnType<typeof fieldsOf>) {
    const preLogin = this.pendingPreLogin;
    if (succeeded(event)) {
      const found = preLoginIn(event);
      this.operator ??= found.operator;
      if (found.number) {
        this.preLoginResult = { ...found, operator: this.operator };
        this.status = "success";
      }
      await this.completePreLogin();
    } else this.status = "failed";
    preLogin?.settle(this.isPreLoginSuccess);
  }

  /** The outcome has only the number for sure; the operator's agreement comes with the full result. */
  private async completePreLogin() {
    const known = this.preLoginResult;
    try {
      const full = preLoginOf(fieldsOf(await platform.carrierLogin.preLoginResult()));
      this.preLoginResult = {
        ...full,
        number: full.number || (known?.number ?? ""),
        slogan: full.slogan || (known?.slogan ?? ""),
        operator: full.operator ?? this.operator,
      };
    } catch (error) {
      log(`读取预登录结果失败 - ${error}`);
    }
    this.status = this.preLoginResult?.number ? "success" : "failed";
  }

  private async isStillValid(): Promise<boolean> {
    try {
      return await platform.carrierLogin.isPreLoginValid();
    } catch {
      return false;
    }
  }

  private async tryPreLogin() {
    for (let attempt = 1; !(await this.preLogin()); attempt++) {
      if (attempt === ATTEMPTS) return log("达到最大重试次数，等待下次进入页面或恢复前台再试");
      log(`第 ${attempt} 次准备失败，${attempt} 秒后重试`);
      await platform.clock.wait(attempt * 1000);
    }
    log("预登录已就绪");
  }
}
