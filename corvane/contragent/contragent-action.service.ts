import { ContragentActionTypes } from './contragent-action-types.enum';
import { ContragentModel } from './contragent.model';

/** Carries out the actions of a counterparty's menu. Each application implements it with its own pages. */
export abstract class ContragentActionService {
  /** False for an action that the bank allows, but for which the application has no page. */
  abstract isOffered(action: ContragentActionTypes, contragent: ContragentModel): boolean;

  abstract handleContragentAction(action: ContragentActionTypes, contragent: ContragentModel): void;
}
