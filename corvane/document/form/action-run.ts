import type { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { describeAwaitingOthers, describeBarred, describeLeftUnsigned, describeOutcome, DocumentOutcome } from './document-outcome';

interface ActionStart<TForm> {
  action?: string;
  isClaim?: boolean;
  /** A cancel is told to the caller, and what the action has saved is deleted. */
  isCancelEvent?: boolean;
  /** The company for which the action was started: the user may switch to another before the bank answers. */
  company?: string;
  /** The form that the user sees, if the documents belong to parts of it. */
  shown?: TForm;
}

/** One run of an action on one or several forms, and what has become of it. Other forms may have runs of their own at the same time. */
export class ActionRun<TForm extends Pick<DocumentCreateFormViewModel, 'isAway'>> {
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
  private readonly _shown?: TForm;

  constructor({ action = '', company, isCancelEvent = false, isClaim = true, shown }: ActionStart<TForm> = {}) {
    this.action = action;
    this.company = company;
    this.isCancelEvent = isCancelEvent;
    this.isClaim = isClaim;
    this._shown = shown;
  }

  /** Whether the user has left the form; undefined for a claim that was made by a tap, without a form. */
  isAway(form: TForm): boolean | undefined {
    return (this._shown ?? form).isAway;
  }

  describe(isClaim: boolean): string {
    if (this.isAwaitingOthers) return describeAwaitingOthers(isClaim);
    if (this.isLeftUnsigned) return describeLeftUnsigned(isClaim);
    return this.isBarred ? describeBarred(isClaim) : describeOutcome(this.outcome, isClaim);
  }
}
