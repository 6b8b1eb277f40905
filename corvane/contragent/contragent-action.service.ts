import { ContragentActionTypes } from './contragent-action-types.enum';
import { ContragentModel } from './contragent.model';

/** Carries out what the user has chosen from a counterparty's menu. The application binds it to its own pages. */
export abstract class ContragentActionService {
  /** The bank may allow what the application has no page for. */
  abstract isOffered(action: ContragentActionTypes, contragent: ContragentModel): boolean;

  abstract handleContragentAction(action: ContragentActionTypes, contragent: ContragentModel): void;
}
