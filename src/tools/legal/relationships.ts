import { type LocalizedText, localizedText } from '../../base/languages';
import { lawSectionUrl } from '../../content/settings';

export const PARTY_TYPES = ['person', 'organisation', 'state'] as const;
export type PartyType = (typeof PARTY_TYPES)[number];

export const PARTY_TYPE_LABELS: Readonly<Record<PartyType, LocalizedText>> = {
  person: localizedText('Person', 'Person', 'Personne', 'شخص', 'Kişi', 'Persona'),
  organisation: localizedText('Organisation', 'Organisation', 'Organisation', 'منظمة', 'Kuruluş', 'Organización'),
  state: localizedText('Staat', 'State', 'État', 'الدولة', 'Devlet', 'Estado'),
};

export const LAW_FIELD_LABELS = {
  civil: localizedText('Zivilrecht', 'Civil law', 'Droit civil', 'القانون المدني', 'Medeni hukuk', 'Derecho civil'),
  public: localizedText(
    'Öffentliches Recht',
    'Public law',
    'Droit public',
    'القانون العام',
    'Kamu hukuku',
    'Derecho público',
  ),
  criminal: localizedText(
    'Strafrecht',
    'Criminal law',
    'Droit pénal',
    'القانون الجنائي',
    'Ceza hukuku',
    'Derecho penal',
  ),
} as const satisfies Record<string, LocalizedText>;

interface StatuteReference {
  label: string;
  url: string;
}

export interface LegalRelationship {
  id: 'purchase' | 'administrative-act' | 'criminal-proceedings';
  field: keyof typeof LAW_FIELD_LABELS;
  label: LocalizedText;
  /** Only the sale is formed by declarations and creates duties here. */
  model?: 'purchase';
  norm: StatuteReference;
  /** When the relationship arises. */
  condition: LocalizedText;
}

export type RelationshipId = LegalRelationship['id'];

const norm = (code: string, section: number, label: string): StatuteReference => ({
  label,
  url: lawSectionUrl(code, section),
});

export const PURCHASE_RELATIONSHIP: LegalRelationship = {
  id: 'purchase',
  field: 'civil',
  label: localizedText(
    'Kaufverhältnis',
    'Sale relationship',
    'Relation de vente',
    'علاقة البيع',
    'Satış ilişkisi',
    'Relación de compraventa',
  ),
  model: 'purchase',
  norm: norm('bgb', 433, '§ 433 BGB'),
  condition: localizedText(
    'Die Parteien schließen einen privatrechtlichen Kaufvertrag.',
    'The parties enter into a sale contract under private law.',
    'Les parties concluent un contrat de vente de droit privé.',
    'يبرم الطرفان عقد بيع يخضع للقانون الخاص.',
    'Taraflar özel hukuka tabi bir satış sözleşmesi kurar.',
    'Las partes celebran un contrato de compraventa de derecho privado.',
  ),
};

export const ADMINISTRATIVE_ACT_RELATIONSHIP: LegalRelationship = {
  id: 'administrative-act',
  field: 'public',
  label: localizedText(
    'Verwaltungsakt',
    'Administrative act',
    'Acte administratif',
    'قرار إداري',
    'İdari işlem',
    'Acto administrativo',
  ),
  norm: norm('vwvfg', 35, '§ 35 VwVfG'),
  condition: localizedText(
    'Eine Behörde regelt einen Einzelfall mit unmittelbarer Außenwirkung.',
    'An authority issues a decision for an individual case with direct external legal effect.',
    'Une autorité administrative règle un cas particulier par une décision qui produit des effets juridiques directs vis-à-vis de l’extérieur.',
    'تبتّ سلطة إدارية في حالة فردية بقرار له أثر قانوني خارجي مباشر.',
    'Bir idari makam, tek bir olayı dışa doğrudan hukuki etki doğuran bir kararla düzenler.',
    'Una autoridad administrativa regula un caso concreto con efectos jurídicos directos hacia el exterior.',
  ),
};

export const CRIMINAL_PROCEEDINGS_RELATIONSHIP: LegalRelationship = {
  id: 'criminal-proceedings',
  field: 'criminal',
  label: localizedText(
    'Strafverfahren',
    'Criminal proceedings',
    'Procédure pénale',
    'إجراءات جنائية',
    'Ceza muhakemesi',
    'Procedimiento penal',
  ),
  norm: norm('stpo', 152, '§ 152 StPO'),
  condition: localizedText(
    'Die Staatsanwaltschaft verfolgt eine mögliche Straftat bei zureichenden tatsächlichen Anhaltspunkten.',
    'The prosecution pursues a possible offence if there are sufficient factual indications.',
    'Le ministère public poursuit une infraction possible lorsqu’il existe des indices factuels suffisants.',
    'تلاحق النيابة العامة جريمة محتملة متى توافرت دلائل واقعية كافية.',
    'Savcılık, yeterli somut olgulara dayanan belirtiler varsa olası bir suçu kovuşturur.',
    'La fiscalía persigue un posible delito cuando existen indicios fácticos suficientes.',
  ),
};

/** The relationships that two party types allow. */
export function relationshipsFor(seller: PartyType, buyer: PartyType): LegalRelationship[] {
  const other = seller === 'state' ? buyer : buyer === 'state' ? seller : undefined;
  const relationships = [PURCHASE_RELATIONSHIP];
  if (other === 'person' || other === 'organisation') relationships.push(ADMINISTRATIVE_ACT_RELATIONSHIP);
  if (other === 'person') relationships.push(CRIMINAL_PROCEEDINGS_RELATIONSHIP);
  return relationships;
}
