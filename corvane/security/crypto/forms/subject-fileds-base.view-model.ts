import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { fillQuietly } from './fill-quietly';

/** Base of the additional fields for one type of subject. Each control has the name of its field in the model. */
export abstract class SubjectFiledsBaseViewModel extends FormBaseViewModel<X509SubjectModel> {
  constructor() {
    super(() => new X509SubjectModel());
    this.initialize();
  }

  override fromModel(subject: X509SubjectModel, readonly = false): void {
    const values = this.Controls.map(({ Name }) => [Name, subject[Name as keyof X509SubjectModel]]);
    fillQuietly(this, Object.fromEntries(values), readonly);
  }

  override updateModel(subject: X509SubjectModel): void {
    for (const { Name, CurrentValue } of this.Controls) subject[Name as keyof X509SubjectModel] = CurrentValue ?? '';
  }
}
