import { useEffect, useState } from "react";
import { locationPermission } from "#/platform/location/locationPermission";

/**
 * Asks for the location permission when a map shows the user's position, and tells whether the user
 * refused. `message` says what the map needs it for.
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
