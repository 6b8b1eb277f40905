/*
 * Copies the server's data on a contact change into the fields of a service order. The same model
 * serves the e-mail and the phone claims, and `ApplicationType` tells which pair of old and new
 * values applies.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/**
 * All fields are optional, as one shape covers both kinds of claim.
 */
interface ChangeContactRkoDto {
  applicationType?: string;
  newEmailRko?: string;
  oldEmailRko?: string;
  newPhoneRko?: string;
  oldPhoneRko?: string;
  employeeFullname?: string;
  lastname?: string;
  firstname?: string;
  middlename?: string;
  post?: string;
}

/** A claim to change a contact of the company. */
export class ChangeContactRkoModel extends ServiceOrderModel {
  /** "email" or "phone". */
  ApplicationType?: string;
  NewEmailRko?: string;
  OldEmailRko?: string;
  NewPhoneRko?: string;
  OldPhoneRko?: string;
  /** The author of the claim. */
  EmployeeFullname?: string;
  /** The owner of the phone. */
  Lastname?: string;
  Firstname?: string;
  Middlename?: string;
  Post?: string;

  constructor() {
    super(DocumentTypes.change_contact_rko, 'Заявление на изменение контакта организации');
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    // The cast checks nothing at run time, so an absent value becomes undefined. As each field is
    // assigned anew, a repeated call keeps none of these values from the data read before.
    const data = dto as ChangeContactRkoDto;
    this.ApplicationType = data.applicationType;
    this.NewEmailRko = data.newEmailRko;
    this.OldEmailRko = data.oldEmailRko;
    this.NewPhoneRko = data.newPhoneRko;
    this.OldPhoneRko = data.oldPhoneRko;
    this.EmployeeFullname = data.employeeFullname;
    this.Lastname = data.lastname;
    this.Firstname = data.firstname;
    this.Middlename = data.middlename;
    this.Post = data.post;
  }
}
