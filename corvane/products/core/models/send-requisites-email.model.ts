export interface SendRequisitesEmailDto {
  id?: string;
  email?: string;
  phone?: string;
}

/** A request to send the requisites of a product by e-mail. */
export class SendRequisitesEmailModel {
  constructor(
    public Id?: string,
    public Email?: string,
    public Phone?: string,
  ) {}

  toDto(): SendRequisitesEmailDto {
    const { Id: id, Email: email, Phone: phone } = this;
    return { id, ...(email ? { email } : {}), ...(phone ? { phone } : {}) };
  }
}
