/** The initial text of a new program: an example of every instruction that runs without errors. */
export const EXAMPLE_PROGRAM = `RUV 1
# Deterministic example. Creates real elements and an order.
ELEMENT "input" "Input"
ELEMENT "review" "Review"
BINDUNG "handover" "input" -> "review" : "requires"
TEILORDNUNG "details" {"parent":"","title":"Details","boundary":"Demo","x":25,"y":35}
ZUORDNUNG "review" -> "details"
LET "received" = null
WHEN {"op":"==","args":[{"var":"received"},true]} THEN SET "review".status = "erledigt"
PRINT {"field":["review","status"]}`;
