// Stored marks that tell which part of the app created an element, a relation or a fact.

/** In `originSource` of an element. */
export const ELEMENT_EDITOR_ORIGIN = 'korvo:element-editor:v1';
export const ELEMENT_IMPORT_ORIGIN = 'korvo:element-import:v1';
export const PACKAGE_CITATION_SOURCE = 'korvo:package-citation';
export const FUNCTIONAL_MAP_SOURCE = 'korvo:functional-map:v1';
export const DESK_FOLDER_SOURCE = 'korvo:desk-folder:v1';
export const PDF_PAGE_SOURCE = 'korvo:pdf-page';
export const DAY_PLAN_SOURCE = 'korvo:day-plan';
/** Also used for the relation to the recognised element, and for its facts. */
export const CONTENT_RECOGNITION_SOURCE = 'korvo:content-recognition:v1';

/** Prefix of the `importId` of the first folder for the materials of a packet; the packet's id follows. */
export const REFERENCE_FOLDER_PREFIX = 'korvo:reference-order-folder:v1:';

/** In `source` of an element for a word that the person has typed. */
export const OWN_WORD_SOURCE = 'Plexa · eigene Eingabe';

/** In `source` of a relation. */
export const EDITOR_LINE_SOURCE = 'korvo:editor-line:v1';
export const EDITOR_CITATION_SOURCE = 'korvo:editor-citation';
export const SOURCE_ORDER_SOURCE = 'korvo:source-order';
export const FILE_ROUTING_SOURCE = 'korvo:file-routing:v1';
/** Marks the relation from a personal category to one of its members. */
export const CATEGORY_MEMBERSHIP_SOURCE = 'korvo:elements:category-membership';

/** Prefixes of `sourceLocator` of an element. */
export const PRODUCER_ITEM_LOCATOR = 'producer-item:';
export const ATLAS_DERIVED_LOCATOR = 'atlas-derived:';
export const ATLAS_FRAGMENT_LOCATOR = 'atlas-derived:fragment:';
/** The atlas entry itself was added, not only one of its parts. */
export const ATLAS_VISIT_LOCATOR = 'atlas-visit:';
/** Marks the category for the elements of an intake order; the id of the order follows. */
export const INTAKE_ORDER_LOCATOR = 'korvo:standard-order:';

/** Prefixes of `source` of a node. */
export const SYSTEM_SOURCE = 'korvo:system:';

/** Marks the portal of the person's own map, which the app makes when the map is opened for the first time. */
export const OWN_MAP_SOURCE = 'korvo:main-map:v1';
/** Marks the frame for the elements of a public category; the id of that category follows. */
export const CATALOGUE_ORDER_PREFIX = 'korvo:catalogue-order:';

/** Id prefix of packaged example boards. */
export const EXAMPLE_BOARD_PREFIX = 'korvo-example-';
