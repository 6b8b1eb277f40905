/*
 * Completes the server's actions for a document with show_receipt. It is added when the document
 * is completed and can be printed, unless it is a claim or has one of three currency types; a
 * document without actions gives an empty list.
 */
import { Injectable } from '@angular/core';

import { DocumentActions } from './core/document-actions.enum';
import { DocumentTypes } from './core/document-types.enum';
import type { DocumentBaseModel } from './models/document-base.model';

/** Adds the actions that the app itself can do to those that the server allows. */
@Injectable({ providedIn: 'root' })
export class DocumentAviableActionsService {
  private readonly _withoutReceipt = [DocumentTypes.doc_currbuy, DocumentTypes.doc_currsell, DocumentTypes.doc_platpor_conv];

  getDocumentActions(document?: DocumentBaseModel | null): string[] {
    if (!document?.Actions) return [];
    // Copied, so that callers can change the result without changing the document.
    const actions = [...document.Actions];
    const hasReceipt =
      document.Status?.Complete &&
      actions.includes(DocumentActions.print) &&
      !document.IsOrder &&
      !(document.DocType && this._withoutReceipt.includes(document.DocType));
    return hasReceipt ? [...actions, DocumentActions.show_receipt] : actions;
  }
}
