import { BlockingInfoModel } from './blocking-info.model';
import { needsUserInput } from './security-type-groups';
import { SecurityTypes } from './security-types.enum';

/** One confirmation: the bank's question, the user's answer and the result. */
export class SecurityModel {
  /** False when the user has nothing to enter, and no form is shown. */
  NeedUserInput: boolean;
  /** What the user has entered: a code, a key, a password. */
  Input = '';
  Success = false;
  /** The text to show after this step. */
  ErrorText = '';
  /** The bank's text for the user. */
  Message = '';
  AttemptsCount?: number;
  /** 0 means that the user is blocked; `undefined` that the bank hasn't sent the number. */
  LeftAttempts?: number;
  /** How many seconds the user has to answer, as the bank sends it. */
  Timeout?: number | string;
  BlockingInfo = new BlockingInfoModel();
  SyncronizationRequired?: boolean;

  /** `Type` is missing if the app doesn't know this kind of confirmation. */
  constructor(public Type?: SecurityTypes) {
    this.NeedUserInput = needsUserInput(Type);
  }
}
