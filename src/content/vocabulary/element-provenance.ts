// Marks by which the app knows again who or what made an element, a relation or a fact. They are stored in projects.

/** In `originSource` of an element. */
export const ELEMENT_EDITOR_SOURCE = 'korvo:element-editor:v1';
export const ELEMENT_IMPORT_SOURCE = 'korvo:element-import:v1';
export const PACKAGE_CITATION_SOURCE = 'korvo:package-citation';
export const FUNCTIONAL_MAP_SOURCE = 'korvo:functional-map:v1';
export const DESK_FOLDER_SOURCE = 'korvo:desk-folder:v1';
export const PDF_PAGE_SOURCE = 'korvo:pdf-page';
export const DAY_PLAN_SOURCE = 'korvo:day-plan';
/** Also of the relation to the recognised element, and of its facts. */
export const CONTENT_RECOGNITION_SOURCE = 'korvo:content-recognition:v1';

/** In `importId` of the first folder into which the materials of a packet were sorted, before the packet's id. */
export const REFERENCE_FOLDER_PREFIX = 'korvo:reference-order-folder:v1:';

/** In `source` of a relation. */
export const EDITOR_LINE_SOURCE = 'korvo:editor-line:v1';
export const EDITOR_CITATION_SOURCE = 'korvo:editor-citation';
export const SOURCE_ORDER_SOURCE = 'korvo:source-order';
export const FILE_ROUTING_SOURCE = 'korvo:file-routing:v1';
/** Leads from a category of the person's to one of its members. */
export const CATEGORY_MEMBERSHIP_SOURCE = 'korvo:elements:category-membership';

/** Beginnings of `sourceLocator` of an element. */
export const PRODUCER_ITEM_LOCATOR = 'producer-item:';
export const ATLAS_DERIVED_LOCATOR = 'atlas-derived:';
export const ATLAS_FRAGMENT_LOCATOR = 'atlas-derived:fragment:';
/** The person has taken the entry itself. */
export const ATLAS_VISIT_LOCATOR = 'atlas-visit:';
/** The category in which the elements of an intake order lie, before the id of the order. */
export const INTAKE_ORDER_LOCATOR = 'korvo:standard-order:';

/** Beginnings of `source` of a node. */
export const SYSTEM_SOURCE = 'korvo:system:';
/** The frame in which the elements of a public category are gathered, before the id of that category. */
export const CATALOGUE_ORDER_SOURCE = 'korvo:catalogue-order:';

/** Beginning of the ids of boards that came with the app as examples. */
export const EXAMPLE_BOARD_PREFIX = 'korvo-example-';
