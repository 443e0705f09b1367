import { useEffect, useState } from "react";
import { locationPermission } from "#/platform/location/locationPermission";

/**
 * Asks for the position while a map shows it, and tells whether the user refused. `message` says
 * what the map does with the position.
 */
export function useLocationForMap(shown: boolean, message: string): { refused: boolean } {
  const [refused, setRefused] = useState(false);
  useEffect(() => {
    if (!shown) return;
    let present = true;
    const rationale = {
      title: "Доступ к геолокации",
      message,
      accept: "Разрешить",
      decline: "Не сейчас",
    };
    void locationPermission.requestForMap(rationale).then((granted) => {
      if (present) setRefused(!granted);
    });
    return () => {
      present = false;
    };
  }, [shown, message]);
  return { refused: shown && refused };
}
