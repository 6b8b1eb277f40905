import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** A claim about a credit with its own title on the success page. Until it has been sent, the default title is used. */
export abstract class DocumentBaseWithCreditSuccessModel extends DocumentBaseModel {
  protected readonly _sentTitle: string = 'Заявка отправлена';

  override getSuccessTitle(): string | undefined {
    return this._isSent ? this._sentTitle : undefined;
  }

  protected get _isSent(): boolean {
    return !isWithAuthor(this.Status.Status);
  }
}
