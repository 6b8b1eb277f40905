/*
 * Gathers the option groups of the user module in one object and hands each group its share of the
 * settings. The static setOptions works on the shared Instance, which other code reads, while a
 * separately built object has groups of its own.
 */
import { DemoModeOptions, IDemoModeOptions } from './demo-mode.options';
import { IUserBasicOptions, UserBasicOptions } from './user-basic.options';
import { IUserSessionOptions, UserSessionOptions } from './user-session.options';
import { IUserTestingOptions, UserTestingOptions } from './user-testing.options';
import { IUserEndPoints, UserEndPoints } from './user.end-points';

export interface IUserModuleOptions {
  endpoints?: IUserEndPoints;
  session?: IUserSessionOptions;
  testing?: IUserTestingOptions;
  basic?: IUserBasicOptions;
  demoMode?: IDemoModeOptions;
}

export class UserModuleOptions {
  static readonly Instance = new UserModuleOptions();

  readonly EndPoints = new UserEndPoints();
  readonly Session = new UserSessionOptions();
  readonly Testing = new UserTestingOptions();
  readonly Basic = new UserBasicOptions();
  readonly Demo = new DemoModeOptions();

  static setOptions(options?: IUserModuleOptions): void {
    UserModuleOptions.Instance.setOptions(options);
  }

  /**
   * Can be called repeatedly. A group left out is passed on as undefined, which the endpoint,
   * session, testing and basic options take as no change.
   */
  setOptions(options?: IUserModuleOptions): void {
    if (!options) return;
    this.EndPoints.setOptions(options.endpoints);
    this.Session.setOptions(options.session);
    this.Testing.setOptions(options.testing);
    this.Basic.setOptions(options.basic);
    this.Demo.setOptions(options.demoMode);
  }
}
