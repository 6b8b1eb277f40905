/*
 * Copies a refusal into the model that was sent, in place, and turns its loosely typed fields into
 * flags and a number.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import { AuthResultDto } from './additional-auth.dto';
import { AdditionalAuthModel } from './additional-auth.model';

/** Adds the server's reason for a refusal to the model. */
export function authResultToSecurityModel(result: AuthResultDto, model: AdditionalAuthModel): AdditionalAuthModel {
  model.Success = isSet(result.ok);
  const security = model.SecurityModel;
  if (!security) return model;
  security.AttemptsCount = result.attemptCount;
  // 2 and '2' both give 2. An absent count becomes the word 'undefined' and then NaN.
  security.LeftAttempts = parseInt(String(result.leftAttempts), 10);
  security.SyncronizationRequired = isSet(result.synchronizationRequired);
  security.BlockingInfo.IsBlocked = isSet(result.userBlocked);
  return model;
}
