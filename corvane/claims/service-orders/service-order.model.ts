import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** A claim to connect or disconnect a service, or to change the user's data. */
export abstract class ServiceOrderModel extends DocumentBaseModel {
  constructor(type: DocumentTypes, title = '') {
    super(DocumentModules.rozuvoz, type);
    this.Title = title;
  }
}
