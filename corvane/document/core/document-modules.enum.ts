/** The modules of the bank's server that store documents. */
export enum DocumentModules {
  ibankfl = 'ibankfl',
  /** The default for documents of companies. */
  rozuvoz = 'rozuvoz',
  rozuvoz_curr = 'rozuvoz_curr',
  rozuvoz_zp = 'rozuvoz_zp',
  rozuvoz_req = 'rozuvoz_req',
  doc = 'doc',
  /** Documents that the server builds from a template. */
  doc_maker = 'doc_maker',
}
