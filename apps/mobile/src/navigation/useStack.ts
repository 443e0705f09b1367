import { type ParamListBase, useNavigation } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";

/**
 * For a screen that opens others of its own stack: the compiler then accepts only that stack's
 * routes, as in `useStack<CustomerStackParams>().navigate("CustCreate")`. A screen that several
 * stacks list passes the parameters that they share, such as `WorkingParams`.
 */
export const useStack = <Stack extends ParamListBase>(): NativeStackNavigationProp<Stack> =>
  useNavigation<NativeStackNavigationProp<Stack>>();
