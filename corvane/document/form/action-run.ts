import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { describeAwaitingOthers, describeBarred, describeLeftUnsigned, describeOutcome, DocumentOutcome } from './document-outcome';

/** Whether the user has left the form; undefined for a claim that was made by a tap, without a form. */
type ShownForm = { isAway?: boolean };

interface ActionStart {
  action?: string;
  isClaim?: boolean;
  /** A cancel is told to the caller, and what the action has saved is deleted. */
  isCancelEvent?: boolean;
  /** The company for which the action was started: the user may switch to another before the bank answers. */
  company?: string;
  /** The form that the user sees, if the documents belong to parts of it. */
  shown?: ShownForm;
}

/** One run of an action on one or several forms, and what has become of it. Each form knows its last one. */
export class ActionRun {
  isRunning = false;
  action: string;
  outcome: DocumentOutcome = 'saved';
  /** The document hasn't been sent, as others still have to sign it. */
  isAwaitingOthers = false;
  /** The document was saved, but not signed, because the user has left the page. They can sign it in the history. */
  isLeftUnsigned = false;
  /** The document wasn't sent because the user has no right to send. */
  isBarred = false;

  readonly isClaim: boolean;
  readonly isCancelEvent: boolean;
  readonly company?: string;
  /** The page on which the action was started. */
  readonly page = location.pathname;
  private readonly _shown?: ShownForm;

  constructor({ action = '', company, isCancelEvent = false, isClaim = true, shown }: ActionStart = {}) {
    this.action = action;
    this.company = company;
    this.isCancelEvent = isCancelEvent;
    this.isClaim = isClaim;
    this._shown = shown;
  }

  /** The text of the notice about the action. */
  get notice(): string {
    return this.isClaim ? this.describe(true) : this.documentNotice;
  }

  /** The same text for a payment, in which claims are called documents, too. */
  get documentNotice(): string {
    return this.action === DocumentActions.save_template ? 'Операция прошла успешно.' : this.describe(false);
  }

  isAway(form: ShownForm): boolean | undefined {
    return (this._shown ?? form).isAway;
  }

  private describe(isClaim: boolean): string {
    if (this.isAwaitingOthers) return describeAwaitingOthers(isClaim);
    if (this.isLeftUnsigned) return describeLeftUnsigned(isClaim);
    return this.isBarred ? describeBarred(isClaim) : describeOutcome(this.outcome, isClaim);
  }
}
