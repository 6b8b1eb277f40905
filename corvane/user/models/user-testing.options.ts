/*
 * Holds the switch of the test mode and the lists that its login form offers. Until setOptions is
 * called the mode is off and both lists are empty.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface TestUser {
  login: string;
  password: string;
}

export interface IUserTestingOptions {
  onTestMode?: boolean;
  testUsers?: TestUser[];
  testApiEndpoints?: string[];
}

/** The test mode of the login form: testers choose a server and a user. */
export class UserTestingOptions {
  private _onTestMode = false;
  private _testUsers: TestUser[] = [];
  private _testApiEndpoints: string[] = [];

  get OnTestMode(): boolean {
    return this._onTestMode;
  }

  get TestUsers(): TestUser[] {
    return this._testUsers;
  }

  get TestApiEndpoints(): string[] {
    return this._testApiEndpoints;
  }

  setOptions(options?: IUserTestingOptions): void {
    if (!options) return;
    this._onTestMode = flagOr(this._onTestMode, options.onTestMode);
    // The caller's array is kept, not copied, so later changes to it show in the getter.
    this._testUsers = filledList(options.testUsers) ?? this._testUsers;
    this._testApiEndpoints = filledList(options.testApiEndpoints) ?? this._testApiEndpoints;
  }
}

/**
 * An empty list counts as not given: passing [] leaves the users or endpoints set earlier.
 */
function filledList<T>(value?: T[]): T[] | undefined {
  return Array.isArray(value) && value.length ? value : undefined;
}
