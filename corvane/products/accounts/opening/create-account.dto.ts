/** A claim to open an account in the server's format. Some banks add the last field. */
export interface CreateAccountDto {
  requestType?: string;
  currTypeId?: string;
  standardTarif?: string;
  packetId?: string;
  packetProlong?: string;
  option1?: string;
  option1Code?: string;
  option1AbsId?: string;
  option1Number?: string;
  option3?: string;
  option3Code?: string;
  option3AbsId?: string;
  statementOrder?: string;
  officeCode?: string;
  commissAccount?: string;
  openedAccount?: string;
}
