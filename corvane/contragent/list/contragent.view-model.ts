/*
 * Copies a counterparty's model into the fields that its pages show. Codes become captions, the
 * model's actions become menu items, and one account is picked as the primary one. The accounts
 * are the model's own objects, so a change to them here is seen there too.
 */
import { ContragentTypes, getContragentTypeCaption } from '../contragent-types.enum';
import { ContragentModel } from '../contragent.model';
import { CorrDirectionModel } from '../corr-direction.model';
import { ContragentContextMenuItemViewModel } from './contragent-context-menu-item.view-model';

const statusTitles: Partial<Record<string, string>> = {
  new: 'действует',
  delete: 'удален',
  trusted: 'доверенный',
  need_control: 'обязательный контроль',
};

/** A counterparty as its pages show it. */
export class ContragentViewModel {
  Id?: string;
  Inn?: string;
  Kpp?: string;
  Fullname?: string;
  StatusTitle?: string;
  Type?: string;
  TypeId?: ContragentTypes;
  Accounts: CorrDirectionModel[] = [];
  /** The account that payments use first. */
  PrimaryAccount?: CorrDirectionModel;
  AvailableActions: ContragentContextMenuItemViewModel[] = [];
  Email?: string;
  Phone?: string;
  Description?: string;
  OwnCorr?: boolean;

  constructor(readonly Model?: ContragentModel | null) {
    // Without a model the texts stay undefined and both lists stay empty, so a page can still go
    // through them.
    if (!Model) return;
    this.Id = Model.Id;
    this.Inn = Model.Inn;
    this.Kpp = Model.Kpp;
    this.Fullname = Model.Name;
    // A status that is missing or not in the table gives no title.
    this.StatusTitle = statusTitles[Model.Status ?? ''];
    this.Type = getContragentTypeCaption(Model.CorrType);
    this.TypeId = Model.CorrType;
    this.Accounts = Model.Accounts;
    // If no account is marked as primary, the first one is taken: of two unmarked accounts it is
    // the one at index 0. Without accounts this is undefined.
    this.PrimaryAccount = Model.Accounts.find(({ CorrAccPrimary }) => CorrAccPrimary) ?? Model.Accounts[0];
    // createModel names its class instead of using `this`, so it can be passed to map unbound.
    this.AvailableActions = Model.Actions.map(ContragentContextMenuItemViewModel.createModel);
    this.Email = Model.Email;
    this.Phone = Model.Phone;
    this.Description = Model.Description;
    this.OwnCorr = Model.OwnCorr;
    // A counterparty's only account is marked against deletion, on the object shared with the
    // model.
    if (this.Accounts.length === 1) this.Accounts[0].NoDelete = true;
  }

  static prepareData(list?: ContragentModel[] | null): ContragentViewModel[] {
    return (list ?? []).map((contragent) => new ContragentViewModel(contragent));
  }
}
