/*
 * Carries the payment that a company makes for a register, from the server's data to a payment
 * order. The static fromDto renames the server's fields and converts the total and the account
 * key. After that, toPayment spreads the values over a payee, the payee's account and the order
 * itself, and createDocumentModel does the same after setting the layout flag in the storage.
 */
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';

export interface SalaryPaymentDto {
  totalAmount?: number | string;
  budgetMessage?: string;
  innBank?: string;
  field110?: string;
  nds?: string;
  priorityPayment?: string;
  idAcc?: number | string;
  fullnameUl?: string;
  purposePayment?: string;
  fullnameBranch?: string;
  recipientAccount?: string;
  bikBranch?: string;
}

/** The key in the storage that makes the payment form open in its full layout. */
const layoutKey = 'formClassic';

/** The company's payment for a register: it goes to the bank's branch, which then pays the employees. */
export class SalaryProjectPaymentModel {
  TotalAmount = 0;
  BudgetMessage?: string;
  InnBank?: string;
  /** Field 110 of the order: the kind of payment. */
  Field110?: string;
  Nds?: string;
  PriorityPayment?: string;
  AccId?: string;
  FullNameUl?: string;
  PurposePayment?: string;
  FullNameBranch?: string;
  RecipientAccount?: string;
  BikBank?: string;

  /**
   * The names differ in places: idAcc becomes AccId, as a string even when the server sends a
   * number, and bikBranch becomes BikBank. A missing idAcc stays undefined instead of turning into
   * the text "undefined".
   */
  static fromDto(dto: SalaryPaymentDto): SalaryProjectPaymentModel {
    return Object.assign(new SalaryProjectPaymentModel(), {
      TotalAmount: parseNumber(dto.totalAmount),
      BudgetMessage: dto.budgetMessage,
      InnBank: dto.innBank,
      Field110: dto.field110,
      Nds: dto.nds,
      PriorityPayment: dto.priorityPayment,
      AccId: dto.idAcc === undefined ? undefined : String(dto.idAcc),
      FullNameUl: dto.fullnameUl,
      PurposePayment: dto.purposePayment,
      FullNameBranch: dto.fullnameBranch,
      RecipientAccount: dto.recipientAccount,
      BikBank: dto.bikBranch,
    });
  }

  /**
   * Has a side effect on the storage passed in, which must be written before the payment form
   * reads the flag. Use toPayment when only the order is needed.
   */
  createDocumentModel(storage: { setItem(key: string, value: string): void }): DocumentPaymentOrderModel {
    storage.setItem(layoutKey, 'true');
    return this.toPayment();
  }

  /**
   * The payee is the bank's branch, with the bank's INN, and not the employees. The description
   * joins the purpose and the VAT text with one space, and trim removes the space left over when
   * either is missing.
   */
  toPayment(): DocumentPaymentOrderModel {
    const payee = Object.assign(new ContragentRequisitesModel(), {
      Inn: this.InnBank,
      Fullname: this.FullNameBranch ?? '',
      TaxType: this.Field110,
    });
    const account = Object.assign(new CorrDirectionModel(), { CorrAccNumber: this.RecipientAccount, CorrBankBik: this.BikBank });
    return Object.assign(new DocumentPaymentOrderModel(), {
      Contragent: payee,
      CorrDirection: account,
      Amount: this.TotalAmount,
      Description: `${this.PurposePayment ?? ''} ${this.Nds ?? ''}`.trim(),
      NdsText: this.Nds,
      FullName: this.FullNameUl,
      AccId: this.AccId,
      Urgenttype: this.PriorityPayment,
    });
  }
}
