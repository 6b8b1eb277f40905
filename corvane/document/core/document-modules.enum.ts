/** The parts of the bank's server that keep documents. */
export enum DocumentModules {
  ibankfl = 'ibankfl',
  /** Keeps the documents of companies unless another is named for their type. */
  rozuvoz = 'rozuvoz',
  rozuvoz_curr = 'rozuvoz_curr',
  rozuvoz_zp = 'rozuvoz_zp',
  rozuvoz_req = 'rozuvoz_req',
  doc = 'doc',
  /** Documents that the server builds from a template of its own. */
  doc_maker = 'doc_maker',
}
