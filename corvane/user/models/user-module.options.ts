import { IUserBasicOptions, UserBasicOptions } from './user-basic.options';

export interface IUserModuleOptions {
  basic?: IUserBasicOptions;
}

export class UserModuleOptions {
  static readonly Instance = new UserModuleOptions();

  readonly Basic = new UserBasicOptions();

  static setOptions(options?: IUserModuleOptions): void {
    UserModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: IUserModuleOptions): void {
    this.Basic.setOptions(options?.basic);
  }
}
