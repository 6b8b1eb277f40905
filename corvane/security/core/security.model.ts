import { BlockingInfoModel } from './blocking-info.model';
import { needsUserInput } from './security-type-groups';
import { SecurityTypes } from './security-types.enum';

/** One confirmation: the bank's challenge, the user's answer and what the bank said to it. */
export class SecurityModel {
  /** Without a view, the step goes on unchanged. */
  NeedUserInput: boolean;
  /** What the user has entered: a code, a key, a password. */
  Input = '';
  Success = false;
  /** What to tell the user after the step. */
  ErrorText = '';
  /** The bank's words to its challenge. */
  Message = '';
  AttemptsCount?: number;
  /** 0 means that the user is blocked; unset means that the bank didn't say. */
  LeftAttempts?: number;
  /** How long the challenge is valid, in seconds, as the bank sends it. */
  Timeout?: number | string;
  BlockingInfo = new BlockingInfoModel();
  SyncronizationRequired?: boolean;

  /** A challenge of a kind that this client doesn't know has no type. */
  constructor(public Type?: SecurityTypes) {
    this.NeedUserInput = needsUserInput(Type);
  }
}
